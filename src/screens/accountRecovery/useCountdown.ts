import { useEffect, useState } from 'react';

const UPDATE_INTERVAL_IN_MS = 250;

const getSecondsLeft = (until: number, longest: number) => {
  const milliseconds = until - TarvAdjustedDate.now();
  // Nothing is blocked for longer than that: the clock was set back meanwhile.
  if (milliseconds > longest * 1000) return 0;
  return Math.max(Math.floor(milliseconds / 1000), 0);
};

/** Whole seconds until a moment in milliseconds, which was at most `longest` seconds away when it was set. */
export const useCountdown = (until = 0, longest: number) => {
  const secondsLeft = getSecondsLeft(until, longest);
  const isRunning = secondsLeft > 0;
  const [, draw] = useState(secondsLeft);
  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(() => draw(getSecondsLeft(until, longest)), UPDATE_INTERVAL_IN_MS);
    return () => clearInterval(timer);
  }, [isRunning, until, longest]);
  return secondsLeft;
};
