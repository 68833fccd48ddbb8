import { distinctUntilChanged, EMPTY, filter, from, ignoreElements, map, mergeMap, switchMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { getStorageItem, setStorageItem } from '@/foundation/storage';
import { orientation } from '@/platform/orientation';
import type { AppEpic } from '@/rdx/AppEpic';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import {
  AppContentOrientation,
  selectAppContentOrientation,
  selectIsTablet,
  setAppContentOrientationAction,
} from './slice';

const STORED_AS = 'orientation';

const loadOrientation = async () => {
  const stored = await getStorageItem(STORED_AS);
  return Object.values(AppContentOrientation).find((orientation) => orientation === stored);
};

const choose = (chosen: AppContentOrientation) => setAppContentOrientationAction({ orientation: chosen });

/** A phone's screen is locked in portrait, whatever layout it shows. A tablet's screen can rotate. */
export const lockOrientationEpic: AppEpic = (_, state$) =>
  state$.pipe(
    map(selectAppContentOrientation),
    distinctUntilChanged(),
    filter((chosen) => chosen !== undefined),
    // If this fails, the screen keeps rotating, which does no harm.
    mergeMap(() => (selectIsTablet(state$.value) ? orientation.unlock() : orientation.lockPortrait()).catch(() => {})),
    ignoreElements(),
  );

export const syncSettingOrientationWithStorageEpic: AppEpic = (_, state$) =>
  state$.pipe(
    map(selectAppContentOrientation),
    distinctUntilChanged(),
    switchMap((chosen) => (chosen ? setStorageItem(STORED_AS, chosen) : EMPTY)),
    ignoreElements(),
  );

/** Applies the layout of the last run at the start. */
export const loadOrientationFromStorageEpic: AppEpic = () =>
  from(loadOrientation()).pipe(
    filter((stored) => stored !== undefined),
    map(choose),
  );

/** A tablet gets the layout that fits its orientation, a phone the one that was chosen on it. */
const setOrientationOnAppStartEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(warmUpProviderAppAsyncAction.success),
    switchMap(() => {
      // Emits synchronously, because the first screens follow and must not be laid out twice.
      if (selectIsTablet(state$.value)) return [orientation.get()];
      return loadOrientation().then((stored) => stored ?? AppContentOrientation.Portrait);
    }),
    map(choose),
  );

export const orientationEpics = combineEpics(
  lockOrientationEpic,
  syncSettingOrientationWithStorageEpic,
  loadOrientationFromStorageEpic,
  setOrientationOnAppStartEpic,
);
