import { useEffect, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { memory } from '@/platform/memory';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { useFlags } from '@/rdx/flags/slice';
import { closeAppAction, lowMemoryAction, uiMountedAction } from '@/rdx/system/slice';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';

/**
 * Brings the app up when it first shows. When staff swipe it away it ends for good, unless it is about to restart, or the
 * platform wants it to go on: then only the screen ends, and orders ring as before.
 */
export const useAppLife = () => {
  const dispatch = useDispatch();
  const { enable_kill_on_swipe: isKilledOnSwipe } = useFlags();
  const latestIsKilledOnSwipe = useRef(false);
  useMount(() => {
    dispatch(uiMountedAction(true));
    dispatch(warmUpProviderAppAsyncAction.request(TarvAdjustedDate.now()));
    const lowMemory = memory.addLowMemoryListener((usage) => dispatch(lowMemoryAction(usage)));
    return () => {
      lowMemory.remove();
      dispatch(uiMountedAction(false));
      if (latestIsKilledOnSwipe.current && !ExitAppUtil.isRestarting()) dispatch(closeAppAction({ isKilled: true }));
    };
  });
  useEffect(() => {
    latestIsKilledOnSwipe.current = isKilledOnSwipe;
  }, [isKilledOnSwipe]);
};
