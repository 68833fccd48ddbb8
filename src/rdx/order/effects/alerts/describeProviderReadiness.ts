import { isScheduleWithinWorkingHours } from '@/foundation/schedule/workingHours';
import type { RootState } from '@/rdx/allReducers';
import { selectFirstProviderId, selectIsProviderAvailable, selectScheduleByProviderId } from '@/rdx/provider/selectors';

/** Whether the provider of a single account takes orders at this moment, and by its hours should. */
export const describeProviderReadiness = (state: RootState) => {
  const schedule = selectScheduleByProviderId(state, selectFirstProviderId(state));
  return {
    isProviderAvailable: selectIsProviderAvailable(state),
    hasSchedule: !!schedule,
    isWithinWorkingHours: !!schedule && isScheduleWithinWorkingHours(schedule),
  };
};
