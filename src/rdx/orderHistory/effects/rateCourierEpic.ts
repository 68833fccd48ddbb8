import { concatMap, filter, mergeMap, of, takeUntil } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { settleRequest } from '@/foundation/effects/settleRequest';
import type { AppEpic } from '@/rdx/AppEpic';
import { showSnackBar } from '@/rdx/snackBar/actions';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { rateOrderCourierAsyncAction, updateCourierRatingAction } from '../actions';

const { request, success, failure } = rateOrderCourierAsyncAction;
const THANKS_MILLIS = 3000;

/** The newest rating of an order wins. The thumbs turn only once the platform has taken it. */
export const rateCourierEpic: AppEpic = (action$, _, { apiClient, translations }) =>
  action$.pipe(
    actionFilter(request),
    mergeMap(({ payload }) =>
      settleRequest(
        { success: () => success(), failure },
        () => apiClient.deliveryProviderClient.deliveryProviderApp.rateCourier(payload),
        'Failed to rate courier.',
      ).pipe(
        concatMap((outcome) => {
          if (!success.match(outcome)) return of(outcome);
          const message = translations.getGlobalIntl()?.formatMessage({ id: $tk.components.CourierFeedback.thanks });
          return of(
            outcome,
            updateCourierRatingAction(payload),
            showSnackBar({ message: message ?? '', timeoutMs: THANKS_MILLIS }),
          );
        }),
        takeUntil(
          action$.pipe(
            actionFilter(request),
            filter((newer) => newer.payload.order_id === payload.order_id),
          ),
        ),
        untilStoreCleanup(action$),
      ),
    ),
  );
