import { EMPTY, switchMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { fetchProviderMessagesAsyncAction, setProviderMessageDeliveredAsyncAction } from '../actions';

export const fetchProviderMessagesEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(fetchProviderMessagesAsyncAction.request),
    switchMap(() => {
      if (!selectIsUserLoggedIn(state$.value)) return EMPTY;
      return toOutcomeAction(
        fetchProviderMessagesAsyncAction,
        () => apiClient.deliveryProviderClient.deliveryProviderApp.getProviderMessages(),
        'Failed to fetch provider messages.',
      ).pipe(untilStoreCleanup(action$));
    }),
  );

export const setProviderMessageDeliveredEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(setProviderMessageDeliveredAsyncAction.request),
    switchMap(({ payload }) =>
      toOutcomeAction(setProviderMessageDeliveredAsyncAction, () =>
        apiClient.deliveryProviderClient.deliveryProviderApp.setProviderMessageAsDelivered({
          message_id: payload.messageId,
        }),
      ),
    ),
  );
