import { map, switchMap, timer } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { hideSnackBar, showSnackBar } from './slice';

/** Takes a message away when its time is over. Newest wins: each message has its whole time. */
const hideSnackBarEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(showSnackBar),
    switchMap(({ payload }) => timer(payload.timeoutMs)),
    map(() => hideSnackBar()),
  );

export const snackBarEpic = combineEpics(hideSnackBarEpic);
