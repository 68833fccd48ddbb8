import { createReducer } from '@reduxjs/toolkit';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { addAvailabilityCases } from './reducers/availability';
import { addRequestCases } from './reducers/requests';
import type { ProviderSliceState } from './types';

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
    data: { city_id: null, username: '', locale: null, price_format_setting: null },
    error: null,
    requestState: 'unset',
  },
  providerProfileSettingState: 'unset',
  providerInactiveReasons: { data: null, error: null, requestState: 'unset' },
  haltOperationsState: 'unset',
};

export const providerReducer = createReducer(initialState, (builder) => {
  addRequestCases(builder);
  addAvailabilityCases(builder);
  builder.addCase(cleanupStoreAction, () => initialState);
});
