import { map, switchMap } from 'rxjs';
import { ReasonsForInactiveRequestVersion } from '@/api/contract/enums/DeliveryProviderAppService';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import { fetchProviderInactiveStateReasonsAsyncAction, showDefaultInactiveChangeReasonsAction } from '../actions';
import {
  selectLeavingTarvReasonsForProviders,
  selectLongTermInactiveReasonsForProviders,
  selectMainInactiveReasonsForProviders,
} from '../selectors';

/** Newest wins. */
export const fetchProviderInactiveReasonsEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(fetchProviderInactiveStateReasonsAsyncAction.request),
    switchMap(({ payload: { locale } }) =>
      settleRequest(
        fetchProviderInactiveStateReasonsAsyncAction,
        async () => {
          const { deliveryProviderApp } = apiClient.deliveryProviderClient;
          const version = ReasonsForInactiveRequestVersion.v2;
          const reasons = await deliveryProviderApp.getChangeReasonsToInactive({ version, locale });
          return {
            fetched_main_inactive_change_reasons: reasons.main_inactive_change_reasons,
            fetched_long_term_inactive_change_reasons: reasons.long_term_inactive_change_reasons,
            fetched_leaving_tarv_reasons: reasons.leaving_tarv_reasons,
          };
        },
        'Failed to fetch provider inactive state reasons.',
      ),
    ),
  );

/** By now the store holds the reasons that are built in. */
export const defaultProviderInactiveReasonsEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(fetchProviderInactiveStateReasonsAsyncAction.failure),
    map(() =>
      showDefaultInactiveChangeReasonsAction({
        fetched_main_inactive_change_reasons: selectMainInactiveReasonsForProviders(state$.value),
        fetched_long_term_inactive_change_reasons: selectLongTermInactiveReasonsForProviders(state$.value),
        fetched_leaving_tarv_reasons: selectLeavingTarvReasonsForProviders(state$.value),
      }),
    ),
  );
