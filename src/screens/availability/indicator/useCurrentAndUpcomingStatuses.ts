import { useEffect, useReducer } from 'react';
import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import type { LocatedScheduleEntry, Schedule } from '@/foundation/schedule/types';
import {
  findClosestUpcomingScheduleEntry,
  findScheduleEntryEndingWithinOneHour,
  isScheduleWithinWorkingHours,
} from '@/foundation/schedule/workingHours';
import { buildNextOccurrenceTimestampFromMinutesSinceMidnight } from '@/foundation/time/deviceClock';
import { selectProviderAvailabilityStateByProviderId, selectScheduleByProviderId } from '@/rdx/provider/selectors';
import type { AvailabilityStatus } from '@/screens/availability/availabilityStatuses';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { useTimeToActive } from './useTimeToActive';

interface Provider {
  status?: ProviderActivityStatusForPolling;
  /** When a busy or offline provider takes orders as usual again. */
  timeToActive?: number;
  schedule?: Schedule;
}

/** All times are seconds of the app's clock. */
interface CurrentAndUpcomingStatuses {
  currentStatus?: AvailabilityStatus;
  upcomingStatus?: AvailabilityStatus;
  upcomingStatusTime?: number;
  /** When to look again, if that is not the time itself: the last minute of a working period belongs to it. */
  upcomingStatusTriggerTime?: number;
}

const timeOf = ({ dayOfWeek }: LocatedScheduleEntry, minutes: number) =>
  buildNextOccurrenceTimestampFromMinutesSinceMidnight(dayOfWeek, minutes);

const getStatusesBySchedule = (schedule: Schedule): CurrentAndUpcomingStatuses => {
  const ending = findScheduleEntryEndingWithinOneHour(schedule);
  if (ending) {
    const time = timeOf(ending, ending.scheduleEntry.stop_at_minutes_from_midnight);
    return {
      currentStatus: 'active',
      upcomingStatus: 'active_not_working',
      upcomingStatusTime: time,
      upcomingStatusTriggerTime: time + 60,
    };
  }
  const next = isScheduleWithinWorkingHours(schedule) ? undefined : findClosestUpcomingScheduleEntry(schedule);
  if (!next) return { currentStatus: 'active' };
  return {
    currentStatus: 'active_not_working',
    upcomingStatus: 'active',
    upcomingStatusTime: timeOf(next, next.scheduleEntry.start_at_minutes_from_midnight),
  };
};

/** What a provider's status is to staff at this moment, and which one follows. Only "active" minds the working hours. */
const getCurrentAndUpcomingStatuses = (provider: Provider): CurrentAndUpcomingStatuses => {
  const { status, timeToActive, schedule } = provider;
  if (status === 'active') return schedule ? getStatusesBySchedule(schedule) : { currentStatus: status };
  if (!status || !timeToActive) return { currentStatus: status };
  return { currentStatus: status, upcomingStatus: 'active', upcomingStatusTime: timeToActive };
};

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
