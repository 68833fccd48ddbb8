import { useRef } from 'react';

/** A record that is a new one after each change of the value, for effects that answer changes but not the first value. */
export const useValueHasChanged = <Value>(value: Value) => {
  const latest = useRef({ value, hasChanged: false });
  if (latest.current.value !== value) latest.current = { value, hasChanged: true };
  return latest.current;
};
