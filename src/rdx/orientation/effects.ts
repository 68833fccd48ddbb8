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

/** A phone's screen stays upright whatever layout it shows; a tablet's turns with the tablet. */
export const lockOrientationEpic: AppEpic = (_, state$) =>
  state$.pipe(
    map(selectAppContentOrientation),
    distinctUntilChanged(),
    filter((chosen) => chosen !== undefined),
    // A device that cannot do it keeps turning, which does no harm.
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

/** The last run's choice holds from the first moment on. */
export const loadOrientationFromStorageEpic: AppEpic = () =>
  from(loadOrientation()).pipe(
    filter((stored) => stored !== undefined),
    map(choose),
  );

/** A tablet shows what fits the way it is held, a phone what was chosen on it. */
const setOrientationOnAppStartEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(warmUpProviderAppAsyncAction.success),
    switchMap(() => {
      // Answered at once: the first screens follow, and must not be laid out twice.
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
