import { createAction } from '@reduxjs/toolkit';
import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import type { InactiveChangeReason, ProviderInfos, ProviderProfile } from '@/api/contract/records/provider';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { ProviderAvailabilityChange } from './types';

export const getProviderInfosAsyncAction = createAsyncAction<void, ProviderInfos>('@provider/GET_PROVIDER_INFOS');

export interface ProviderAvailabilityRequest {
  providerId: number;
  requestedAvailabilityState: ProviderActivityStatusForPolling;
  /** Absent: without an end. */
  providerStatusTransitionToActiveAfterSeconds?: number;
  /** The reason's English text. */
  inactiveReason?: string;
  /** The suggestion of the platform that is answered with this change. */
  triggeredActionId?: number;
  providerExitSurvey?: { exit_reasons_list: string[]; custom_reason: string | null };
}

export const updateProviderAvailabilityAsyncAction = createAsyncAction<
  ProviderAvailabilityRequest,
  {
    providerId: number;
    optimisticAvailabilityState: ProviderActivityStatusForPolling;
    isOnlyScheduleChanged: boolean;
    scheduledStatusToActiveTimestamp?: number;
  },
  { providerId: number; error: unknown }
>('@provider/UPDATE_PROVIDER_AVAILABILITY');

interface ProfileRequest {
  /** The app refreshes the profile by itself, as it does every hour or so. */
  isAutomaticFetch: boolean;
}

/** The success tells which request it answers. */
export const getProviderProfileAsyncAction = {
  ...createAsyncAction<ProfileRequest>('@provider/GET_PROFILE'),
  success: createAction('@provider/GET_PROFILE_SUCCESS', (payload: ProviderProfile, meta: ProfileRequest) => ({
    payload,
    meta,
  })),
};

export const setProviderProfileAsyncAction = createAsyncAction<{ locale: string }>('@provider/SET_PROFILE');

interface FetchedInactiveReasons {
  fetched_main_inactive_change_reasons: InactiveChangeReason[];
  fetched_long_term_inactive_change_reasons: InactiveChangeReason[];
  fetched_leaving_tarv_reasons: InactiveChangeReason[];
}

export const fetchProviderInactiveStateReasonsAsyncAction = createAsyncAction<
  { locale: string },
  FetchedInactiveReasons
>('@provider/FETCH_PROVIDER_INACTIVE_STATE_REASON');

/** Announces that staff choose among the built-in reasons. Currently no code reacts to it: the store already has them. */
export const showDefaultInactiveChangeReasonsAction = createAction<FetchedInactiveReasons>(
  '@provider/SHOW_DEFAULT_INACTIVE_CHANGE_REASONS',
);

/** In an emergency: the provider goes offline and its open orders fail. */
export const haltProviderOperationsAsyncAction = createAsyncAction<{ provider_id: number }>(
  '@provider/HALT_PROVIDER_OPERATIONS',
);

/** Polling confirmed the change, or nobody waits for that any more. */
export const finishProviderAvailabilityTransition = createAction<{ providerId: number }>(
  '@provider/FINISH_PROVIDER_AVAILABILITY_TRANSITION',
);

export const showProviderInactiveModalAction = createAction('@provider/SHOW_PROVIDER_INACTIVE_MODAL');
export const hideProviderInactiveModalAction = createAction('@provider/HIDE_PROVIDER_INACTIVE_MODAL');
export const tryToShowProviderInactiveReminderAction = createAction('@provider/TRY_TO_SHOW_PROVIDER_INACTIVE_REMINDER');

export const providerAvailabilityStateChangeAction = createAction<{ changes: ProviderAvailabilityChange[] }>(
  '@provider/PROVIDER_AVAILABILITY_STATE_CHANGE',
);

/** Currently neither dispatched nor handled. */
export const setScheduledStatusToActiveTimestampAction = createAction(
  '@provider/SET_SCHEDULED_STATUS_TO_ACTIVE_TIMESTAMP',
);
