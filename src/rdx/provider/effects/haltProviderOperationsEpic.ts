import { switchMap, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { haltProviderOperationsAsyncAction } from '../actions';
import { alertOfFailure } from './availabilityEpics';

/** Newest wins. */
export const haltProviderOperationsEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(haltProviderOperationsAsyncAction.request),
    switchMap(({ payload }) =>
      settleRequest(
        haltProviderOperationsAsyncAction,
        async () => {
          await apiClient.deliveryProviderClient.deliveryProviderApp.haltOperations(payload);
        },
        'Failed to halt provider operations.',
      ).pipe(
        tap((outcome) => {
          if (haltProviderOperationsAsyncAction.failure.match(outcome))
            alertOfFailure(payload.provider_id, state$.value);
        }),
        untilStoreCleanup(action$),
      ),
    ),
  );
