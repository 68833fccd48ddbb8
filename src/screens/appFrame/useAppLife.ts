import { useEffect, useRef } from 'react';
import { useDispatch, useStore } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { memory } from '@/platform/memory';
import type { RootState } from '@/rdx/allReducers';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { useFlags } from '@/rdx/flags/slice';
import {
  closeAppAction,
  lowMemoryAction,
  selectAppState,
  selectLastUserActivityTimestamp,
  uiMountedAction,
} from '@/rdx/system/slice';
import { ExitAppUtil } from '@/services/exitApp/ExitAppUtil';

/**
 * After six hours in the background, Android removes the screen of an app, if staff have used several others since. This is one
 * hour less, in case its clock started earlier. After a restart in the background, only the last touch tells how long that was.
 */
const LONGEST_ABSENCE_MS = 5 * 3_600_000;

const mayBeSwipedAway = (state: RootState) =>
  selectAppState(state) !== 'background' ||
  TarvAdjustedDate.now() - selectLastUserActivityTimestamp(state) < LONGEST_ABSENCE_MS;

/**
 * Starts the app when it is first rendered. When staff swipe it away, the app is closed. If it is restarting, if Android may have
 * removed the screen, or if a flag of the platform keeps the app running, only the screen is unmounted, and new orders still ring.
 */
export const useAppLife = () => {
  const dispatch = useDispatch();
  const { getState } = useStore<RootState>();
  const { enable_kill_on_swipe: isKilledOnSwipe } = useFlags();
  const latestIsKilledOnSwipe = useRef(false);
  useMount(() => {
    dispatch(uiMountedAction(true));
    dispatch(warmUpProviderAppAsyncAction.request(TarvAdjustedDate.now()));
    const lowMemory = memory.addLowMemoryListener((usage) => dispatch(lowMemoryAction(usage)));
    return () => {
      lowMemory.remove();
      dispatch(uiMountedAction(false));
      if (latestIsKilledOnSwipe.current && !ExitAppUtil.isRestarting() && mayBeSwipedAway(getState()))
        dispatch(closeAppAction({ isKilled: true }));
    };
  });
  useEffect(() => {
    latestIsKilledOnSwipe.current = isKilledOnSwipe;
  }, [isKilledOnSwipe]);
};
