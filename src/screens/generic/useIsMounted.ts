import { useCallback, useRef } from 'react';
import { useMount } from '@/foundation/react/useMount';

/** Tells work that ends later whether its screen is still there. */
export const useIsMounted = () => {
  const isMounted = useRef(false);
  useMount(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  });
  return useCallback(() => isMounted.current, []);
};
