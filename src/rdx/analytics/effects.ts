import { map } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { eventFlushCompletedAction, requestEventFlushAction } from './actions';

/** No event is queued, so every upload is over at once. Logout and closing wait for that answer. */
export const tryToFlushEnqueuedEventsEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(requestEventFlushAction),
    map(() => eventFlushCompletedAction({ isNoOp: true })),
  );

export const analyticsEpics = combineEpics(tryToFlushEnqueuedEventsEpic);
