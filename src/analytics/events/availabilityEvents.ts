/*
 * Builds the records about a provider's availability: taps on the status buttons, changes of the
 * status, and the dialogs for busy mode and for halting operations. Each builder reads the state
 * it is given and adds the shared fields from `describe`. Simple taps, which differ only in their
 * type and place, come from `pressed`.
 */
import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import { DeliveryProviderRestaurantAppEventType as Type } from '@/api/contract/enums/EventService';
import { selectProviderAvailabilityStateByProviderId, selectProviderIds } from '@/rdx/provider/selectors';
import { assertNotNil, countOrders, describeProvider, type EventBuilder } from './describe';

/**
 * Both `null` fields mean that there is none, but only the duration is sent as `null`.
 */
interface StatusChange {
  providerId: number;
  fromState: ProviderActivityStatusForPolling;
  toState: ProviderActivityStatusForPolling;
  inactiveReason: string | null;
  durationSeconds: number | null;
}

interface StatusButton {
  source:
    | 'SingleProviderDrawerButton'
    | 'GroupAccountDrawerButton'
    | 'SingleProviderStatusBarButton'
    | 'GroupAccountStatusBarButton';
  /** Without a provider, the event is sent for all providers of the account. */
  providerId?: number;
}

/**
 * Limits `pressed` to types whose records need nothing beyond the provider and the `source`.
 */
type SourceType =
  | typeof Type.BUSY_MODE_DESCRIPTION_TAPPED
  | typeof Type.HALT_OPERATIONS_BUTTON_TAPPED
  | typeof Type.HALT_OPERATIONS_APPLIED
  | typeof Type.SHOW_SOLD_OUT_AND_HIDDEN_ITEMS_TAPPED;

/** Builds events about a button, with the place where it was pressed. */
export const pressed =
  <Source extends string>(type: SourceType): EventBuilder<[{ providerId: number; source: Source }]> =>
  (state, { providerId, source }) => ({ type, ...describeProvider(state, providerId), source });

/**
 * A given provider yields one record. Without one, or with the id 0, there is one for each
 * provider of the account, and none if the ids are not loaded.
 */
const activityStatusButtonTapped: EventBuilder<[StatusButton]> = (state, { source, providerId }) =>
  (providerId ? [providerId] : (selectProviderIds(state) ?? [])).map((id) => {
    // Throws if a provider has no status yet. The whole event is then logged as failed, including
    // the records of the other providers.
    const status = assertNotNil(selectProviderAvailabilityStateByProviderId(state, id));
    return {
      type: Type.ACTIVITY_STATUS_BUTTON_TAPPED,
      ...describeProvider(state, id),
      source,
      is_busy_mode_on: status === 'busy',
      current_status: status,
    };
  });

/**
 * A change from `active` to `busy` for 1800 seconds gives `duration_selected_s: 1800`. The
 * `undefined` for a missing reason keeps the field out of the sent record.
 */
const activityStatusChanged: EventBuilder<[StatusChange]> = (state, { providerId, ...change }) => ({
  type: Type.ACTIVITY_STATUS_CHANGED,
  ...describeProvider(state, providerId),
  from_status: change.fromState,
  to_status: change.toState,
  duration_selected_s: change.durationSeconds,
  inactive_reason: change.inactiveReason ?? undefined,
  ...countOrders(state, providerId),
});

/**
 * `current_status` is the status at the tap, not the chosen one: an active provider that picks 30
 * minutes gives `active` and 1800. A missing status becomes `unknown` and does not stop the event.
 */
const busyModeOptionTapped: EventBuilder<[{ providerId: number; selectedDurationInSeconds: number }]> = (
  state,
  { providerId, selectedDurationInSeconds },
) => ({
  type: Type.BUSY_MODE_OPTION_TAPPED,
  ...describeProvider(state, providerId),
  current_status: selectProviderAvailabilityStateByProviderId(state, providerId) ?? 'unknown',
  duration_selected_s: selectedDurationInSeconds,
});

export const availabilityEvents = {
  activityStatusButtonTapped,
  activityStatusChanged,
  busyModeDescriptionTapped: pressed<
    'SingleProviderSetStatusDialog' | 'StatusSuggestionDialog' | 'SelectBusyDurationDialog'
  >(Type.BUSY_MODE_DESCRIPTION_TAPPED),
  busyModeOptionTapped,
  haltOperationsButtonTapped: pressed<'StatusModal'>(Type.HALT_OPERATIONS_BUTTON_TAPPED),
  haltOperationsApplied: pressed<'EmergencyModal'>(Type.HALT_OPERATIONS_APPLIED),
};
