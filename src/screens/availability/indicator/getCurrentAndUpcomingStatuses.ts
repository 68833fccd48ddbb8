import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import type { LocatedScheduleEntry, Schedule } from '@/foundation/schedule/types';
import {
  findClosestUpcomingScheduleEntry,
  findScheduleEntryEndingWithinOneHour,
  isScheduleWithinWorkingHours,
} from '@/foundation/schedule/workingHours';
import { buildNextOccurrenceTimestampFromMinutesSinceMidnight } from '@/foundation/time/deviceClock';
import type { AvailabilityStatus } from '../availabilityStatuses';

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
export const getCurrentAndUpcomingStatuses = (provider: Provider): CurrentAndUpcomingStatuses => {
  const { status, timeToActive, schedule } = provider;
  if (status === 'active') return schedule ? getStatusesBySchedule(schedule) : { currentStatus: status };
  if (!status || !timeToActive) return { currentStatus: status };
  return { currentStatus: status, upcomingStatus: 'active', upcomingStatusTime: timeToActive };
};
