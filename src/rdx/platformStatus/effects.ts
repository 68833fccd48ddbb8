import { switchMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectShardingKeyId } from '@/rdx/provider/selectors';
import { updatePlatformStatusAsyncAction } from './slice';

/** Fetches the status of the platform in this city. */
export const updatePlatformStatusEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(updatePlatformStatusAsyncAction.request),
    switchMap(() =>
      toOutcomeAction(updatePlatformStatusAsyncAction, () =>
        apiClient.deliveryProviderClient.dpPlatformStatusNoAuth.getPlatformStatus({
          city_id: selectShardingKeyId(state$.value),
        }),
      ),
    ),
  );

export const platformStatusEpics = combineEpics(updatePlatformStatusEpic);
