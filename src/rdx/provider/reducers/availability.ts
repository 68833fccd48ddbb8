/*
 * Registers the cases that track whether providers accept orders. A requested change passes
 * through 'waiting' to 'success' or 'failure', and on success leaves an optimistic status next to
 * the polled one until the transition is finished. Poll answers are merged into the stored maps,
 * with the old statuses saved first, and can also end the offline reminder.
 */
import type { ActionReducerMapBuilder } from '@reduxjs/toolkit';
import { announcePollingResponse } from '@/rdx/order/actions';
import type { AnnouncePollingResponse } from '@/rdx/order/types';
import {
  finishProviderAvailabilityTransition,
  hideProviderInactiveModalAction,
  showProviderInactiveModalAction,
  updateProviderAvailabilityAsyncAction,
} from '../actions';
import type { ProviderSliceState } from '../types';
import { isAvailableStatus } from '../types/isAvailableStatus';

/** The reminder is for a lone provider that is offline; an answer may end it, but never begins it. */
const isReminderOver = (
  { providerInfos }: ProviderSliceState,
  { providerAvailabilityStates }: AnnouncePollingResponse,
) => {
  // No ids or more than one mean that there is no lone provider: [42] goes on to the status check,
  // [42, 7] ends the reminder.
  const [providerId, ...others] = providerInfos.data?.provider_ids ?? [];
  if (providerId === undefined || others.length > 0) return true;
  return isAvailableStatus(providerAvailabilityStates[providerId]);
};

export const addAvailabilityCases = (builder: ActionReducerMapBuilder<ProviderSliceState>) =>
  builder
    .addCase(updateProviderAvailabilityAsyncAction.request, ({ availability }, { payload }) => {
      availability.availabilityChangeStates[payload.providerId] = 'waiting';
    })
    .addCase(updateProviderAvailabilityAsyncAction.success, ({ availability }, { payload }) => {
      const { providerId, optimisticAvailabilityState, isOnlyScheduleChanged } = payload;
      // Kept separate from availabilityStates, which the polls own, so that the two can be
      // compared.
      availability.optimisticAvailabilityStates[providerId] = optimisticAvailabilityState;
      availability.availabilityChangeStates[providerId] = 'success';
      availability.isOnlyAvailabilityScheduleChangingPerProvider[providerId] = isOnlyScheduleChanged;
    })
    .addCase(updateProviderAvailabilityAsyncAction.failure, ({ availability }, { payload }) => {
      availability.availabilityChangeStates[payload.providerId] = 'failure';
    })
    .addCase(finishProviderAvailabilityTransition, ({ availability }, { payload: { providerId } }) => {
      // Without an optimistic status there is nothing to finish, and the untouched draft keeps its
      // reference.
      if (!availability.optimisticAvailabilityStates[providerId]) return;
      delete availability.optimisticAvailabilityStates[providerId];
      delete availability.isOnlyAvailabilityScheduleChangingPerProvider[providerId];
    })
    .addCase(showProviderInactiveModalAction, ({ availability }) => {
      availability.shouldShowProviderInactiveModalInSingleProviderMode = true;
    })
    .addCase(hideProviderInactiveModalAction, ({ availability }) => {
      availability.shouldShowProviderInactiveModalInSingleProviderMode = false;
    })
    .addCase(announcePollingResponse, (state, { payload }) => {
      const { availability } = state;
      // Entries are only added and overwritten, so that a provider missing from an answer keeps its last status.
      Object.assign(availability.previousAvailabilityStates, availability.availabilityStates);
      // The order matters: merged before the copy above, the new statuses would also become the
      // previous ones.
      Object.assign(availability.availabilityStates, payload.providerAvailabilityStates);
      // Timestamps of providers that the answer leaves out stay as they were.
      Object.assign(availability.scheduledStatusToActiveTimestampMap, payload.scheduledStatusToActiveTimestampMap);
      // Can only switch the reminder off; showing it takes its own action.
      if (isReminderOver(state, payload)) availability.shouldShowProviderInactiveModalInSingleProviderMode = false;
      state.currentServerTimestamp = payload.currentServerTimestamp;
    });
