import { useSyncExternalStore } from 'react';
import { useSelector } from 'react-redux';
import { getScheduledDateTranslated } from '@/foundation/time/formatting';
import { useIntl } from '@/foundation/translations/useIntl';
import { selectAppLocale } from '@/rdx/locales/slice';

const MINUTE_IN_MS = 60_000;

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

/** One timer shared by all dates on screen. It only runs while there are listeners. */
const subscribeToMinuteTicks = (listener: () => void) => {
  listeners.add(listener);
  timer ??= setInterval(() => {
    for (const notify of listeners) notify();
  }, MINUTE_IN_MS);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
};

const subscribeToNothing = () => () => {};

/** "Today", "Tomorrow" or a date, updated after midnight. Takes Unix seconds; without them the text is empty. */
export const useScheduledPickupDate = (timestamp?: number) => {
  const intl = useIntl();
  const locale = useSelector(selectAppLocale);
  return useSyncExternalStore(timestamp ? subscribeToMinuteTicks : subscribeToNothing, () =>
    getScheduledDateTranslated(intl, locale, timestamp),
  );
};
