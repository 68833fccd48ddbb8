import { useEffect, useState } from 'react';

/**
 * Shows one turn later, hides at once. When one modal makes room for another in the same handler, the first is gone
 * before the second comes.
 */
export const useThrottleIsVisible = (isVisible: boolean) => {
  const [isDue, setIsDue] = useState(false);
  useEffect(() => {
    if (!isVisible) return;
    const turn = setTimeout(() => setIsDue(true));
    return () => {
      clearTimeout(turn);
      setIsDue(false);
    };
  }, [isVisible]);
  return isVisible && isDue;
};
