import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { selectIsModalShouldBeHidden } from '@/rdx/app/selectors';

/** An alert takes 300 ms to leave, and whoever is in a hurry taps twice. */
const PAUSE_BEFORE_RETURN_MS = 700;

/**
 * Whether something more urgent hides all dialogs. They come back a moment after it: the second of two quick taps would
 * answer whatever question lay under the alert.
 */
export const useIsHidden = () => {
  const isHidden = useSelector(selectIsModalShouldBeHidden);
  const [isAway, setIsAway] = useState(isHidden);
  if (isHidden && !isAway) setIsAway(true);
  useEffect(() => {
    if (isHidden || !isAway) return;
    const turn = setTimeout(() => setIsAway(false), PAUSE_BEFORE_RETURN_MS);
    return () => clearTimeout(turn);
  }, [isHidden, isAway]);
  return isHidden || isAway;
};
