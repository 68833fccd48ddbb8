import { useEffect } from 'react';
import { appLife } from '@/platform/appLife';
import type { ForegroundState } from '@/platform/appLife/contract';

/** Calls the handler whenever the app comes to the front or leaves it. */
export const useAppStateListener = (handler: (state: ForegroundState) => void) =>
  useEffect(() => appLife.subscribeToState(handler), [handler]);
