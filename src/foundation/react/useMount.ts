import { type EffectCallback, useEffect } from 'react';

/** Runs an effect once, when the component mounts. Its cleanup runs when the component unmounts. */
export const useMount = (callback: EffectCallback) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: the effect must only run on mount.
  useEffect(callback, []);
};
