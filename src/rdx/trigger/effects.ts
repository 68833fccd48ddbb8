import { filter, mergeMap, take } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { loadWithRetries } from '@/foundation/loadWithRetries';
import type { AppEpic } from '@/rdx/AppEpic';
import { announcePollingResponse } from '@/rdx/order/actions';

/** Loads the epics with the first trigger. They handle it when the platform lists it again. */
export const triggerEpics: AppEpic = (action$, ...others) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    filter(({ payload }) => Object.values(payload.triggers).some((actionIds) => actionIds.length > 0)),
    take(1),
    mergeMap(() => loadWithRetries(() => import('./effects/allTriggerEpics'))),
    mergeMap(({ allTriggerEpics }) => allTriggerEpics(action$, ...others)),
  );
