import { useSyncExternalStore } from 'react';

const MINUTE_IN_MS = 60_000;

const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

/** One timer shared by all times on screen. It only runs while there are listeners. */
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

type Timestamp = number | null | undefined;

/** Updates a text that changes after midnight, or when staff correct the device's time zone. */
export const useTimeText = (timestamp: Timestamp, write: (timestamp: Timestamp) => string) =>
  useSyncExternalStore(timestamp ? subscribeToMinuteTicks : subscribeToNothing, () => write(timestamp));
