import { type Ref, type RefObject, useLayoutEffect, useRef } from 'react';

function hand<T>(ref: Ref<T> | undefined, value: T | null) {
  if (typeof ref === 'function') ref(value);
  else if (ref) ref.current = value;
}

/** A reference for a component's own use that also fills the ones its callers gave. */
export function useCombinedRefs<T>(...refs: (Ref<T> | undefined)[]): RefObject<T | null> {
  const own = useRef<T>(null);
  useLayoutEffect(() => {
    for (const ref of refs) hand(ref, own.current);
    return () => {
      for (const ref of refs) hand(ref, null);
    };
  });
  return own;
}
