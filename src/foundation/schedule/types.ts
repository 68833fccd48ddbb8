/** A period of working hours in minutes from midnight, both inclusive. */
export interface ScheduleEntry {
  start_at_minutes_from_midnight: number;
  stop_at_minutes_from_midnight: number;
}

/** A restaurant's week: its entries by weekday, from 0 for Sunday to 6 for Saturday. */
export interface Schedule {
  readonly [dayOfWeek: number]: readonly ScheduleEntry[] | undefined;
}

export interface LocatedScheduleEntry {
  scheduleEntry: ScheduleEntry;
  dayOfWeek: number;
}
