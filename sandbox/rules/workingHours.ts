import type { Provider } from '../state/Provider';

/** Working hours are told in local time, which for a sandbox is this machine's. */
export const isOpenAt = (schedule: Provider['info']['schedule'], now: number) => {
  const time = new Date(now * 1000);
  const minutes = time.getHours() * 60 + time.getMinutes();
  return (schedule[time.getDay()] ?? []).some(
    (hours) => minutes >= hours.start_at_minutes_from_midnight && minutes <= hours.stop_at_minutes_from_midnight,
  );
};
