/*
 * Keeps the provider slice: infos, profile, reasons for going inactive, the progress of halting
 * operations and the availability of each provider. Groups of cases are registered on one builder,
 * and async actions move their part of the state from 'waiting' to 'success' or 'failure'.
 * Availability is where the flows meet: loaded infos seed a status, a requested change adds an
 * optimistic one, and the polls deliver the statuses against which it is compared. A poll must
 * save the current statuses as the previous ones before it overwrites them. Cleaning up the store
 * puts the whole slice back to its initial state.
 */
import { type ActionReducerMapBuilder, createReducer } from '@reduxjs/toolkit';
import type { ProviderInfos } from '@/api/contract/records/provider';
import { announcePollingResponse } from '@/rdx/order/actions';
import type { AnnouncePollingResponse } from '@/rdx/order/types';
import { cleanupStoreAction } from '@/rdx/system/slice';
import {
  fetchProviderInactiveStateReasonsAsyncAction,
  finishProviderAvailabilityTransition,
  getProviderInfosAsyncAction,
  getProviderProfileAsyncAction,
  haltProviderOperationsAsyncAction,
  hideProviderInactiveModalAction,
  setProviderProfileAsyncAction,
  showProviderInactiveModalAction,
  updateProviderAvailabilityAsyncAction,
} from './actions';
import type { ProviderSliceState } from './types';
import {
  FALLBACK_LEAVING_TARV_REASONS,
  FALLBACK_LONG_TERM_REASONS,
  FALLBACK_MAIN_INACTIVE_CHANGE_REASONS,
} from './types/fallbackInactiveReasons';
import { isAvailableStatus } from './types/isAvailableStatus';

type Builder = ActionReducerMapBuilder<ProviderSliceState>;

/**
 * Has the same shape as the stored fetched reasons, so selectors read both in the same way.
 */
const fallbackReasons = {
  main_inactive_change_reasons: FALLBACK_MAIN_INACTIVE_CHANGE_REASONS,
  long_term_inactive_change_reasons: FALLBACK_LONG_TERM_REASONS,
  leaving_tarv_reasons: FALLBACK_LEAVING_TARV_REASONS,
};

/** The reply may grow; the store keeps what the app reads. */
const pickKnown = (infos: ProviderInfos): ProviderInfos => ({
  provider_ids: infos.provider_ids,
  provider_info: infos.provider_info,
  dark_kitchen_id: infos.dark_kitchen_id,
  dark_kitchen_name: infos.dark_kitchen_name,
  provider_app_usage_mode: infos.provider_app_usage_mode,
});

const addInfosCases = (builder: Builder) =>
  builder
    .addCase(getProviderInfosAsyncAction.request, ({ providerInfos }) => {
      // The data isn't touched, so providers loaded earlier stay readable during a refresh.
      providerInfos.requestState = 'waiting';
      providerInfos.error = null;
    })
    .addCase(getProviderInfosAsyncAction.success, (state, { payload }) => {
      const data = pickKnown(payload);
      state.providerInfos = { data, requestState: 'success', error: null };
      const { availabilityStates } = state.availability;
      // A status is stored only for a provider that has none yet. If the store has 'active' and a
      // reload says 'inactive', 'active' stays until a poll reports the change, and the previous
      // and current statuses then differ.
      for (const { provider_id, provider_status_for_polling: status } of Object.values(data.provider_info)) {
        // Later changes come with the polls, which announce them: an air alert must not pass unseen.
        if (status) availabilityStates[provider_id] ??= status;
      }
    })
    .addCase(getProviderInfosAsyncAction.failure, ({ providerInfos }, { payload }) => {
      // Earlier data survives a failure; a caller who needs to know about it must look at the
      // error or the request state.
      providerInfos.requestState = 'failure';
      providerInfos.error = payload;
    });

const addProfileCases = (builder: Builder) =>
  builder
    .addCase(getProviderProfileAsyncAction.request, ({ profile }) => {
      profile.requestState = 'waiting';
      profile.error = null;
    })
    .addCase(getProviderProfileAsyncAction.success, (state, { payload }) => {
      state.profile = { data: payload, requestState: 'success', error: null };
    })
    .addCase(getProviderProfileAsyncAction.failure, ({ profile }, { payload }) => {
      profile.requestState = 'failure';
      profile.error = payload;
    })
    .addCase(setProviderProfileAsyncAction.request, (state) => {
      // Saving has a progress field of its own, so it doesn't disturb the request state of
      // fetching. These cases don't write the saved values to profile.data.
      state.providerProfileSettingState = 'waiting';
    })
    .addCase(setProviderProfileAsyncAction.success, (state) => {
      state.providerProfileSettingState = 'success';
    })
    .addCase(setProviderProfileAsyncAction.failure, (state) => {
      state.providerProfileSettingState = 'failure';
    });

const addInactiveReasonsCases = (builder: Builder) =>
  builder
    .addCase(fetchProviderInactiveStateReasonsAsyncAction.request, ({ providerInactiveReasons }) => {
      // The lists stay in place during a retry, so built-in reasons from a failed attempt remain
      // available until it succeeds.
      providerInactiveReasons.requestState = 'waiting';
      providerInactiveReasons.error = null;
    })
    .addCase(fetchProviderInactiveStateReasonsAsyncAction.success, (state, { payload }) => {
      // Maps the names of the reply to the names that the selectors read. Empty lists are stored
      // as they are and don't bring in the built-in ones.
      const data = {
        main_inactive_change_reasons: payload.fetched_main_inactive_change_reasons,
        long_term_inactive_change_reasons: payload.fetched_long_term_inactive_change_reasons,
        leaving_tarv_reasons: payload.fetched_leaving_tarv_reasons,
      };
      state.providerInactiveReasons = { data, requestState: 'success', error: null };
    })
    .addCase(fetchProviderInactiveStateReasonsAsyncAction.failure, (state, { payload }) => {
      // Unlike a failure of the infos, this one replaces the data, including lists fetched
      // earlier, so there are reasons to choose from after any failure.
      state.providerInactiveReasons = { data: fallbackReasons, requestState: 'failure', error: payload };
    });

const addHaltCases = (builder: Builder) =>
  builder
    .addCase(haltProviderOperationsAsyncAction.request, (state) => {
      // Halting records its progress and nothing else; the statuses of the providers aren't
      // changed here. A 'success' stays until the next request or a cleanup.
      state.haltOperationsState = 'waiting';
    })
    .addCase(haltProviderOperationsAsyncAction.success, (state) => {
      state.haltOperationsState = 'success';
    })
    .addCase(haltProviderOperationsAsyncAction.failure, (state) => {
      state.haltOperationsState = 'failure';
    });

/** The reminder is for a lone provider that is offline; an answer may end it, but never begins it. */
const isReminderOver = (
  { providerInfos }: ProviderSliceState,
  { providerAvailabilityStates }: AnnouncePollingResponse,
) => {
  // With ids [42], others is empty and the status decides. With [42, 7], others is [7], and
  // without loaded infos providerId is undefined; both end the reminder.
  const [providerId, ...others] = providerInfos.data?.provider_ids ?? [];
  if (providerId === undefined || others.length > 0) return true;
  // Reads the answer itself, so the result doesn't depend on whether the answer has already been
  // merged into the store.
  return isAvailableStatus(providerAvailabilityStates[providerId]);
};

const addAvailabilityCases = (builder: Builder) =>
  builder
    .addCase(updateProviderAvailabilityAsyncAction.request, ({ availability }, { payload }) => {
      // The change counts as in transition from here on, before any optimistic status exists.
      availability.availabilityChangeStates[payload.providerId] = 'waiting';
    })
    .addCase(updateProviderAvailabilityAsyncAction.success, ({ availability }, { payload }) => {
      const { providerId, optimisticAvailabilityState, isOnlyScheduleChanged } = payload;
      // The optimistic status is kept apart from the polled one. As long as the two differ, the
      // change is waiting to be confirmed, so writing it to availabilityStates would end the
      // transition at once.
      availability.optimisticAvailabilityStates[providerId] = optimisticAvailabilityState;
      availability.availabilityChangeStates[providerId] = 'success';
      availability.isOnlyAvailabilityScheduleChangingPerProvider[providerId] = isOnlyScheduleChanged;
    })
    .addCase(updateProviderAvailabilityAsyncAction.failure, ({ availability }, { payload }) => {
      // The request itself stored no optimistic status, so there is nothing to roll back.
      availability.availabilityChangeStates[payload.providerId] = 'failure';
    })
    .addCase(finishProviderAvailabilityTransition, ({ availability }, { payload: { providerId } }) => {
      // Returning before the draft is touched keeps the state's reference, so a needless finish
      // causes no update.
      if (!availability.optimisticAvailabilityStates[providerId]) return;
      // Both entries go together: a schedule flag left behind would keep the provider in
      // transition.
      delete availability.optimisticAvailabilityStates[providerId];
      delete availability.isOnlyAvailabilityScheduleChangingPerProvider[providerId];
    })
    .addCase(showProviderInactiveModalAction, ({ availability }) => {
      // Doesn't check how many providers there are; the next poll clears the flag for a group or
      // an available provider.
      availability.shouldShowProviderInactiveModalInSingleProviderMode = true;
    })
    .addCase(hideProviderInactiveModalAction, ({ availability }) => {
      availability.shouldShowProviderInactiveModalInSingleProviderMode = false;
    })
    .addCase(announcePollingResponse, (state, { payload }) => {
      const { availability } = state;
      // Entries are only added and overwritten, so that a provider missing from an answer keeps its last status.
      Object.assign(availability.previousAvailabilityStates, availability.availabilityStates);
      // Has to follow the copy above, or the previous statuses would equal the new ones and no
      // change could be seen. For example, { 42: 'active', 7: 'active' } merged with { 7:
      // 'inactive' } keeps 42 active.
      Object.assign(availability.availabilityStates, payload.providerAvailabilityStates);
      Object.assign(availability.scheduledStatusToActiveTimestampMap, payload.scheduledStatusToActiveTimestampMap);
      if (isReminderOver(state, payload)) availability.shouldShowProviderInactiveModalInSingleProviderMode = false;
      // Stored along with the schedule because both use the server's clock: an end at 1600 with a
      // server time of 1000 means 600 seconds left.
      state.currentServerTimestamp = payload.currentServerTimestamp;
    });

/**
 * Infos and reasons start as null, which tells "not loaded" from "empty". The profile starts with
 * a filled object instead, so selectors can read its fields without a check.
 */
const initialState: ProviderSliceState = {
  providerInfos: { data: null, error: null, requestState: 'unset' },
  availability: {
    availabilityStates: {},
    previousAvailabilityStates: {},
    optimisticAvailabilityStates: {},
    availabilityChangeStates: {},
    shouldShowProviderInactiveModalInSingleProviderMode: false,
    scheduledStatusToActiveTimestampMap: {},
    isOnlyAvailabilityScheduleChangingPerProvider: {},
  },
  profile: {
    data: { city_id: undefined, username: '', locale: null, price_format_setting: null },
    error: null,
    requestState: 'unset',
  },
  providerProfileSettingState: 'unset',
  providerInactiveReasons: { data: null, error: null, requestState: 'unset' },
  haltOperationsState: 'unset',
};

/**
 * The helpers add to the same builder, so their return values aren't needed. An action type may
 * have just one case among all of them, since Redux Toolkit throws on a second.
 */
export const providerReducer = createReducer(initialState, (builder) => {
  addInfosCases(builder);
  addProfileCases(builder);
  addInactiveReasonsCases(builder);
  addHaltCases(builder);
  addAvailabilityCases(builder);
  // Returns a state instead of changing the draft, which replaces the whole slice, including the
  // maps that polls only add to.
  builder.addCase(cleanupStoreAction, () => initialState);
});
