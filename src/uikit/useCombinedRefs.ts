import { type Ref, type RefObject, useLayoutEffect, useRef } from 'react';

function setRef<T>(ref: Ref<T> | undefined, value: T | null) {
  if (typeof ref === 'function') ref(value);
  else if (ref) ref.current = value;
}

/** Returns a ref for the component's own use, and passes its value on to the callers' refs. */
export function useCombinedRefs<T>(...refs: (Ref<T> | undefined)[]): RefObject<T | null> {
  const own = useRef<T>(null);
  useLayoutEffect(() => {
    for (const ref of refs) setRef(ref, own.current);
    return () => {
      for (const ref of refs) setRef(ref, null);
    };
  });
  return own;
}
