import { catchError, from, map, of, switchMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectShardingKeyId } from '@/rdx/provider/selectors';
import { updatePlatformStatusAsyncAction } from './actions';

const { request, success, failure } = updatePlatformStatusAsyncAction;

/** Asks how the platform is doing in this city. Newest wins. */
export const updatePlatformStatusEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(request),
    switchMap(() => {
      const { dpPlatformStatusNoAuth } = apiClient.deliveryProviderClient;
      const answer = dpPlatformStatusNoAuth.getPlatformStatus({ city_id: selectShardingKeyId(state$.value) });
      return from(answer).pipe(
        map((status) => success(status)),
        catchError((error) => of(failure(error))),
      );
    }),
  );

export const platformStatusEpics = combineEpics(updatePlatformStatusEpic);
