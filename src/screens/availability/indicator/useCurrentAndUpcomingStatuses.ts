import { useEffect, useReducer } from 'react';
import { selectProviderAvailabilityStateByProviderId, selectScheduleByProviderId } from '@/rdx/provider/selectors';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { getCurrentAndUpcomingStatuses } from './getCurrentAndUpcomingStatuses';
import { useTimeToActive } from './useTimeToActive';

const CHECK_INTERVAL_IN_MS = 30_000;
/** Timers with a longer delay go off at once. */
const LONGEST_DELAY_IN_MS = 2 ** 31 - 1;

/** Keeps what is shown true while time passes: a status ends, working hours begin. */
export const useCurrentAndUpcomingStatuses = (providerId: number | undefined) => {
  const status = useSelectorWithArgs(selectProviderAvailabilityStateByProviderId, providerId);
  const schedule = useSelectorWithArgs(selectScheduleByProviderId, providerId);
  const timeToActive = useTimeToActive(providerId);
  const [, lookAgain] = useReducer((count: number) => count + 1, 0);
  const statuses = getCurrentAndUpcomingStatuses({ status, schedule, timeToActive });
  const { upcomingStatusTime, upcomingStatusTriggerTime = upcomingStatusTime } = statuses;

  // Working hours come and go, and a far weekday becomes a time of today. Without either nothing changes by itself.
  const isTimeDependent = status === 'active' || timeToActive !== undefined;
  useEffect(() => {
    if (!isTimeDependent) return;
    const timer = setInterval(lookAgain, CHECK_INTERVAL_IN_MS);
    return () => clearInterval(timer);
  }, [isTimeDependent]);

  useEffect(() => {
    if (!upcomingStatusTriggerTime) return;
    const delay = (upcomingStatusTriggerTime + 1) * 1000 - TarvAdjustedDate.now();
    const timer = setTimeout(lookAgain, Math.min(delay, LONGEST_DELAY_IN_MS));
    return () => clearTimeout(timer);
  }, [upcomingStatusTriggerTime]);

  return statuses;
};
