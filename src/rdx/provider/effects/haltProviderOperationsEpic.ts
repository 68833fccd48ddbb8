import { switchMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import { haltProviderOperationsAsyncAction } from '../actions';

/** Newest wins. */
export const haltProviderOperationsEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(haltProviderOperationsAsyncAction.request),
    switchMap(({ payload }) =>
      settleRequest(
        haltProviderOperationsAsyncAction,
        async () => {
          await apiClient.deliveryProviderClient.deliveryProviderApp.haltOperations(payload);
        },
        'Failed to halt provider operations.',
      ),
    ),
  );
