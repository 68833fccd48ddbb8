import { type EffectCallback, useEffect } from 'react';

/** Runs the callback once, right after the first display; what it returns runs when the component goes away. */
export const useMount = (callback: EffectCallback) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the first display counts, whatever changes later.
  useEffect(callback, []);
};
