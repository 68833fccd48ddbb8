import { isScheduleWithinWorkingHours } from '@/foundation/schedule/workingHours';
import type { RootState } from '@/rdx/allReducers';
import {
  selectFirstProviderId,
  selectIsProviderAvailable,
  selectProviderAvailabilityStateByProviderId,
  selectScheduleByProviderId,
} from '@/rdx/provider/selectors';

/** Whether the provider of a single account takes orders at this moment, and by its hours should. */
export const describeProviderReadiness = (state: RootState) => {
  const providerId = selectFirstProviderId(state);
  const schedule = selectScheduleByProviderId(state, providerId);
  // Of a provider whose status was never told, nobody knows that it is closed.
  const isStatusKnown = selectProviderAvailabilityStateByProviderId(state, providerId) !== undefined;
  return {
    isProviderAvailable: !isStatusKnown || selectIsProviderAvailable(state),
    hasSchedule: !!schedule,
    isWithinWorkingHours: !!schedule && isScheduleWithinWorkingHours(schedule),
  };
};
