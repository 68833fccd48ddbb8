import { useRef } from 'react';

/** Returns a new object after each change of the value, for effects that react to changes but not to the initial value. */
export const useValueHasChanged = <Value>(value: Value) => {
  const latest = useRef({ value, hasChanged: false });
  if (latest.current.value !== value) latest.current = { value, hasChanged: true };
  return latest.current;
};
