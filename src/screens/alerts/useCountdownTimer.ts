import { useEffect, useState } from 'react';

const UPDATE_INTERVAL_IN_MS = 200;
const OVER = '0:00';

const getTimeLeft = (target: number) => {
  const seconds = target - TarvAdjustedDate.nowSeconds();
  return seconds > 0 ? `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}` : OVER;
};

/** The time until a moment in Unix seconds, as "m:ss". Each tick reads the clock, so that late ticks lose nothing. */
export const useCountdownTimer = (target?: number) => {
  const [timeLeft, setTimeLeft] = useState(OVER);
  useEffect(() => {
    if (!target) return setTimeLeft(OVER);
    const update = () => setTimeLeft(getTimeLeft(target));
    update();
    const timer = setInterval(update, UPDATE_INTERVAL_IN_MS);
    return () => clearInterval(timer);
  }, [target]);
  return { timeLeft, isFinished: timeLeft === OVER };
};
