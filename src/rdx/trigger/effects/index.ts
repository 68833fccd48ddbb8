import { filter, mergeMap, take } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { fetchUntilItComes } from '@/foundation/loading/fetchUntilItComes';
import type { AppEpic } from '@/rdx/AppEpic';
import { announcePollingResponse } from '@/rdx/order/actions';

/** A browser fetches the handlers with the first trigger. By the time they are there, the platform lists it again. */
export const triggerEpics: AppEpic = (action$, ...others) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    filter(({ payload }) => Object.values(payload.triggers).some((actionIds) => actionIds.length > 0)),
    take(1),
    mergeMap(() => fetchUntilItComes(() => import('./handlers'))),
    mergeMap(({ handlers }) => handlers(action$, ...others)),
  );
