/*
 * Holds the English texts that tell a restaurant it is offline, in two dialog versions and in the
 * status bar at the top. Most entries are plain strings; the air alert label is an object that
 * adds notes on its place, meaning and placeholder.
 */
import type { MessageTree } from '../../SourceMessage';

/**
 * The satisfies check reports entries that don't fit MessageTree while keeping the exact keys in
 * the inferred type. Under meta, the key time has to match {time} in the text. Its value arrives
 * as finished text, so "4:30" is inserted unchanged.
 */
export const offlineNotices = {
  ProviderOfflineModal: {
    title: 'You’re currently offline',
    subtitle: 'Looks like you’re not accepting new orders. Please change your status if you wish to accept new orders.',
  },
  ProviderOfflineModalAppV2: {
    title: 'You’re offline',
    subtitle: 'You’re not accepting new orders. Change your status to accept new orders.',
  },
  ProviderStatusTopBar: {
    unavailableLabel: 'Not accepting new orders',
    availableLabel: 'Back Online',
    pendingAvailabilityStateChange: 'Changing availability status',
    serviceNotReachable: "Sorry, can't connect to Tarv Food. Please try again",
    airAlertCountdownLabel: {
      text: 'Offline due to air alert — orders not ready for pickup will be cancelled automatically in {time}',
      context: {
        location: 'Banner of the top status bar, shown while an air alert keeps the restaurant offline.',
        meaning: 'Counts down to the moment when orders that are not ready for pickup are cancelled automatically.',
      },
      meta: {
        time: { type: 'string', meaning: 'Countdown in minutes and seconds (m:ss).', examples: '4:30' },
      },
    },
  },
} satisfies MessageTree;
