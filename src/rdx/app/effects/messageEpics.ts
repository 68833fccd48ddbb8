import { EMPTY, switchMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import {
  fetchLoginInitializationInfo,
  fetchProviderMessagesAsyncAction,
  setProviderMessageDeliveredAsyncAction,
} from '../actions';

export const fetchLoginInitializationInfoEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(fetchLoginInitializationInfo.request),
    switchMap(() =>
      settleRequest(fetchLoginInitializationInfo, () =>
        apiClient.deliveryProviderClient.deliveryProviderAppNoAuth.getInitializationInfo(),
      ),
    ),
  );

export const fetchProviderMessagesEpic: AppEpic = (action$, state$, { apiClient }) =>
  action$.pipe(
    actionFilter(fetchProviderMessagesAsyncAction.request),
    switchMap(() => {
      if (!selectIsUserLoggedIn(state$.value)) return EMPTY;
      return settleRequest(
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
      settleRequest(setProviderMessageDeliveredAsyncAction, () =>
        apiClient.deliveryProviderClient.deliveryProviderApp.setProviderMessageAsDelivered({
          message_id: payload.messageId,
        }),
      ),
    ),
  );
