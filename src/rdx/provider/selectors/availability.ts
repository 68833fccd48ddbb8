/*
 * Reads provider statuses and the progress of changes to them. Lookups for one provider share a
 * helper that copes with a missing id, and the variants without an id use the account's first
 * provider. The transition selectors combine the change's progress, its optimistic status and the
 * last polled status, so they depend on the reducer keeping these apart.
 */
import type { RootState } from '@/rdx/allReducers';
import { selectFeatureFlags } from '@/rdx/flags/slice';
import { isAvailableStatus } from '../types/isAvailableStatus';
import { type ProviderId, selectFirstProviderId } from './infos';

const selectAvailability = ({ provider }: RootState) => provider.availability;

/**
 * An id of null, undefined or 0 gives undefined without a lookup, and so does a provider with no
 * entry.
 */
const read = <Value>(map: Record<number, Value>, id: ProviderId) => (id ? map[id] : undefined);

export const selectAvailabilityStates = (state: RootState) => selectAvailability(state).availabilityStates;

export const selectPreviousProviderAvailabilityStates = (state: RootState) =>
  selectAvailability(state).previousAvailabilityStates;

export const selectProviderAvailabilityStateByProviderId = (state: RootState, id: ProviderId) =>
  read(selectAvailabilityStates(state), id);

export const selectOptimisticAvailabilityStateByProviderId = (state: RootState, id: ProviderId) =>
  read(selectAvailability(state).optimisticAvailabilityStates, id);

export const selectAvailabilityChangeStateByProviderId = (state: RootState, id: ProviderId) =>
  read(selectAvailability(state).availabilityChangeStates, id);

/**
 * Providers without an entry count as false, so the result is a boolean in any case.
 */
export const selectIsOnlyAvailabilityScheduleChangingByProviderId = (state: RootState, id: ProviderId) =>
  read(selectAvailability(state).isOnlyAvailabilityScheduleChangingPerProvider, id) ?? false;

const isWaitingForPollingToConfirmTransition = (state: RootState, id: ProviderId) => {
  const optimisticState = selectOptimisticAvailabilityStateByProviderId(state, id);
  // With an optimistic 'busy' and a polled 'active' this is true; once a poll reports 'busy' it
  // turns false, even though the optimistic entry is still stored.
  return !!optimisticState && optimisticState !== selectProviderAvailabilityStateByProviderId(state, id);
};

/** True while a change of the status is pending or not yet confirmed by the polls. */
export const selectIsProviderAvailabilityInTransitionByProviderId = (state: RootState, id: ProviderId) =>
  isWaitingForPollingToConfirmTransition(state, id) ||
  selectIsOnlyAvailabilityScheduleChangingByProviderId(state, id) ||
  selectAvailabilityChangeStateByProviderId(state, id) === 'waiting';

/**
 * Covers the first provider alone, so a change to another provider of a group doesn't show here.
 */
export const selectIsProviderAvailabilityInTransition = (state: RootState) =>
  selectIsProviderAvailabilityInTransitionByProviderId(state, selectFirstProviderId(state));

/** True if the provider accepts orders at present. */
export const selectIsProviderAvailableByProviderId = (state: RootState, id: ProviderId) =>
  isAvailableStatus(selectProviderAvailabilityStateByProviderId(state, id));

export const selectIsProviderAvailable = (state: RootState) =>
  selectIsProviderAvailableByProviderId(state, selectFirstProviderId(state));

/**
 * Going offline can be confirmed exactly when the provider is available, so both names share one
 * function.
 */
export const selectIsPossibleToShowProviderOfflineConfirmationModalByProviderId = selectIsProviderAvailableByProviderId;

/** Only the platform can change the status of providers that are hidden or being onboarded. */
export const selectIsPossibleToChangeProviderStatusByProviderId = (state: RootState, id: ProviderId) =>
  selectIsProviderAvailableByProviderId(state, id) ||
  selectProviderAvailabilityStateByProviderId(state, id) === 'inactive';

export const selectIsProviderInOnboardingState = (state: RootState, id: ProviderId) =>
  selectProviderAvailabilityStateByProviderId(state, id) === 'onboarding';

/** In seconds, by the platform's clock. */
export const selectScheduledStatusToActiveTimestampByProviderId = (state: RootState, id: ProviderId) =>
  read(selectAvailability(state).scheduledStatusToActiveTimestampMap, id);

/** The same time by the app's clock. */
export const selectProviderTimeToActiveSecondsByProviderId = (state: RootState, id: ProviderId) => {
  const timestamp = selectScheduledStatusToActiveTimestampByProviderId(state, id);
  const { currentServerTimestamp } = state.provider;
  // Both times are needed for the conversion; a missing one or 0 gives undefined.
  if (!timestamp || !currentServerTimestamp) return undefined;
  // Adds the time left by the server's clock to the app's own time, so a difference between the
  // clocks cancels out. With an end at 1600 and a server time of 1000, the result is 600 seconds
  // from now.
  return TarvAdjustedDate.nowSeconds() + timestamp - currentServerTimestamp;
};

export const selectShouldShowProviderInactiveModal = (state: RootState) =>
  selectAvailability(state).shouldShowProviderInactiveModalInSingleProviderMode;

export const selectIsGoingInactiveDisabled = (state: RootState) =>
  selectFeatureFlags(state).disable_going_inactive_from_app;

/**
 * Both halt selectors are false before the first request and after a failure.
 */
export const selectIsHaltProviderOperationsInProgress = ({ provider }: RootState) =>
  provider.haltOperationsState === 'waiting';

export const selectIsHaltProviderOperationsFinished = ({ provider }: RootState) =>
  provider.haltOperationsState === 'success';
