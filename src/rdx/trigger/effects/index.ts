import { filter, mergeMap, take } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { fetchUntilItComes } from '@/foundation/loading/fetchUntilItComes';
import type { AppEpic } from '@/rdx/AppEpic';
import { announcePollingResponse } from '@/rdx/order/actions';

/** Loads the handlers with the first trigger. They handle the trigger when the platform lists it again. */
export const triggerEpics: AppEpic = (action$, ...others) =>
  action$.pipe(
    actionFilter(announcePollingResponse),
    filter(({ payload }) => Object.values(payload.triggers).some((actionIds) => actionIds.length > 0)),
    take(1),
    mergeMap(() => fetchUntilItComes(() => import('./handlers'))),
    mergeMap(({ handlers }) => handlers(action$, ...others)),
  );
