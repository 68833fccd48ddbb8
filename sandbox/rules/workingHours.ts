import type { Provider } from '../state/Provider';

/** Working hours are in the provider's local time; the sandbox uses the time zone of this machine. */
export const isOpenAt = (schedule: Provider['info']['schedule'], now: number) => {
  const time = new Date(now * 1000);
  const minutes = time.getHours() * 60 + time.getMinutes();
  return (schedule[time.getDay()] ?? []).some(
    (hours) => minutes >= hours.start_at_minutes_from_midnight && minutes <= hours.stop_at_minutes_from_midnight,
  );
};
