import { useEffect, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { memory } from '@/platform/memory';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { useFlags } from '@/rdx/flags/slice';
import { closeAppAction, lowMemoryAction, uiMountedAction } from '@/rdx/system/slice';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';

/**
 * Starts the app when it is first rendered. When staff swipe it away, the app is closed, unless it is restarting, or a flag of
 * the platform keeps it running: then only the screen is unmounted, and new orders still ring.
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
