import { useCallback, useRef } from 'react';
import { useMount } from '@/foundation/react/useMount';

/** Lets asynchronous code check whether its component is still mounted. */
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
