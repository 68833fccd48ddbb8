import { map, switchMap, timer } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { hideSnackBar, showSnackBar } from './slice';

/** Hides a message after its time. A new message restarts the timer. */
const hideSnackBarEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(showSnackBar),
    switchMap(({ payload }) => timer(payload.timeoutMs)),
    map(() => hideSnackBar()),
  );

export const snackBarEpic = combineEpics(hideSnackBarEpic);
