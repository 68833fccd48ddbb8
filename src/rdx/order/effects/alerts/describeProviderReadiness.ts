import { isScheduleWithinWorkingHours } from '@/foundation/schedule/workingHours';
import type { RootState } from '@/rdx/allReducers';
import {
  selectFirstProviderId,
  selectIsProviderAvailable,
  selectProviderAvailabilityStateByProviderId,
  selectScheduleByProviderId,
} from '@/rdx/provider/selectors';

/**
 * Whether the provider of a single account takes orders at this moment, and by its hours should. Only a status that was
 * told can close it.
 */
export const describeProviderReadiness = (state: RootState) => {
  const providerId = selectFirstProviderId(state);
  const schedule = selectScheduleByProviderId(state, providerId);
  const hasStatus = selectProviderAvailabilityStateByProviderId(state, providerId) !== undefined;
  return {
    isProviderAvailable: !hasStatus || selectIsProviderAvailable(state),
    hasSchedule: !!schedule,
    isWithinWorkingHours: !!schedule && isScheduleWithinWorkingHours(schedule),
  };
};
