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

/** All times are in seconds of corrected time (`TarvAdjustedDate`). */
interface CurrentAndUpcomingStatuses {
  currentStatus?: AvailabilityStatus;
  upcomingStatus?: AvailabilityStatus;
  upcomingStatusTime?: number;
  /** When the status changes, if not at the displayed time: a provider that closes at 17:00 is open until 17:01. */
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

/** The status to display now, and the one that follows. Working hours only matter for "active". */
const getCurrentAndUpcomingStatuses = (provider: Provider): CurrentAndUpcomingStatuses => {
  const { status, timeToActive, schedule } = provider;
  if (status === 'active') return schedule ? getStatusesBySchedule(schedule) : { currentStatus: status };
  if (!status || !timeToActive) return { currentStatus: status };
  return { currentStatus: status, upcomingStatus: 'active', upcomingStatusTime: timeToActive };
};

const CHECK_INTERVAL_IN_MS = 30_000;
/** `setTimeout` fires at once if the delay is longer. */
const LONGEST_DELAY_IN_MS = 2 ** 31 - 1;

/** Rerenders when time alone changes the result: a temporary status ends, or working hours begin. */
export const useCurrentAndUpcomingStatuses = (providerId: number | undefined) => {
  const status = useSelectorWithArgs(selectProviderAvailabilityStateByProviderId, providerId);
  const schedule = useSelectorWithArgs(selectScheduleByProviderId, providerId);
  const timeToActive = useTimeToActive(providerId);
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  const statuses = getCurrentAndUpcomingStatuses({ status, schedule, timeToActive });
  const { upcomingStatusTime, upcomingStatusTriggerTime = upcomingStatusTime } = statuses;

  // Working hours begin and end, and the label changes from a weekday to a time when that is less than a day ahead.
  const isTimeDependent = status === 'active' || timeToActive !== undefined;
  useEffect(() => {
    if (!isTimeDependent) return;
    const timer = setInterval(rerender, CHECK_INTERVAL_IN_MS);
    return () => clearInterval(timer);
  }, [isTimeDependent]);

  useEffect(() => {
    if (!upcomingStatusTriggerTime) return;
    const delay = (upcomingStatusTriggerTime + 1) * 1000 - TarvAdjustedDate.now();
    const timer = setTimeout(rerender, Math.min(delay, LONGEST_DELAY_IN_MS));
    return () => clearTimeout(timer);
  }, [upcomingStatusTriggerTime]);

  return statuses;
};
