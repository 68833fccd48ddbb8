import type { Action } from '@reduxjs/toolkit';
import { concatMap, type Observable, of, repeat } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import { showSnackBar } from '@/rdx/snackBar/slice';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import type { AppServices } from '@/services/AppServices';
import { rateOrderCourierAsyncAction, updateCourierRatingAction } from '../actions';
import type { CourierRatingRequest } from '../types';

const { request, success, failure } = rateOrderCourierAsyncAction;
const THANKS_MILLIS = 3000;

const rate = (rating: CourierRatingRequest, { apiClient, translations }: AppServices): Observable<Action> =>
  toOutcomeAction(
    { success: () => success(), failure },
    () => apiClient.deliveryProviderClient.deliveryProviderApp.rateCourier(rating),
    'Failed to rate courier.',
  ).pipe(
    concatMap((outcome) => {
      if (!success.match(outcome)) return of(outcome);
      const message = translations.getGlobalIntl().formatMessage({ id: $tk.components.CourierFeedback.thanks });
      return of(outcome, updateCourierRatingAction(rating), showSnackBar({ message, timeoutMs: THANKS_MILLIS }));
    }),
  );

/**
 * Sends ratings one after another, so that the platform doesn't get the older of two ratings last. The store is updated
 * once the platform has accepted the rating. A logout drops the waiting ones.
 */
export const rateCourierEpic: AppEpic = (action$, _, services) =>
  action$.pipe(
    actionFilter(request),
    concatMap(({ payload }) => rate(payload, services)),
    untilStoreCleanup(action$),
    repeat(),
  );
