import { useState } from 'react';
import { useAnimatedReaction } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** Whether something holds on the animation thread. The component is drawn anew only when that changes. */
export function useWatched(watch: () => boolean): boolean {
  const [holds, setHolds] = useState(false);
  useAnimatedReaction(watch, (now, before) => {
    if (now !== before) scheduleOnRN(setHolds, now);
  });
  return holds;
}
