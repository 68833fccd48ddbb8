import { isAnyOf } from '@reduxjs/toolkit';
import { concatMap, filter, ignoreElements, map, switchMap, tap } from 'rxjs';
import { ReasonsForInactiveRequestVersion } from '@/api/contract/enums/DeliveryProviderAppService';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectDoesAirAlertSystemBlockProviderInactiveReminder } from '@/rdx/airAlert/slice';
import type { RootState } from '@/rdx/allReducers';
import { selectIsInternetConnected } from '@/rdx/network/slice';
import { selectIsOrderAlertVisible, selectVisibleOrdersCount } from '@/rdx/order/selectors';
import {
  fetchProviderInactiveStateReasonsAsyncAction,
  getProviderInfosAsyncAction,
  hideProviderInactiveModalAction,
  showDefaultInactiveChangeReasonsAction,
  showProviderInactiveModalAction,
  tryToShowProviderInactiveReminderAction,
} from '@/rdx/provider/actions';
import {
  selectFirstProviderIdWhenLoggedIn,
  selectIsSingleProviderMode,
  selectLeavingTarvReasonsForProviders,
  selectLongTermInactiveReasonsForProviders,
  selectMainInactiveReasonsForProviders,
  selectProviderAvailabilityStateByProviderId,
  selectShouldShowProviderInactiveModal,
} from '@/rdx/provider/selectors';
import { sendLocalPushNotificationAction } from '@/rdx/pushNotifications/slice';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { createTask } from '@/services/tasks/createTask';

export const fetchProviderInactiveReasonsEpic: AppEpic = (action$, _, { apiClient }) =>
  action$.pipe(
    actionFilter(fetchProviderInactiveStateReasonsAsyncAction.request),
    switchMap(({ payload: { locale } }) =>
      toOutcomeAction(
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

/** After the failure, the store contains the built-in reasons. */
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

const isOnlyProviderOffline = (state: RootState) =>
  selectIsSingleProviderMode(state) &&
  selectProviderAvailabilityStateByProviderId(state, selectFirstProviderIdWhenLoggedIn(state)) === 'inactive';

/** True if nothing more important is shown. */
const isScreenFree = (state: RootState) =>
  selectVisibleOrdersCount(state) === 0 &&
  !selectIsOrderAlertVisible(state) &&
  !selectShouldShowProviderInactiveModal(state) &&
  !selectDoesAirAlertSystemBlockProviderInactiveReminder(state);

export const showProviderInactiveReminderEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(tryToShowProviderInactiveReminderAction),
    filter(() => {
      const state = state$.value;
      return selectIsInternetConnected(state) && isOnlyProviderOffline(state) && isScreenFree(state);
    }),
    tap(() => appLog.showProviderInactiveModal()),
    concatMap(() => [
      showProviderInactiveModalAction(),
      sendLocalPushNotificationAction({
        titleIntlId: $tk.notifications.providerOffline.title,
        bodyIntlId: $tk.notifications.providerOffline.message,
        isBackgroundOnly: true,
      }),
    ]),
  );

/** Any use of the app restarts the timer of the reminder, because staff have seen that the provider is offline. */
export const startProviderInactiveReminderTaskEpic: AppEpic = (action$, state$, { taskService, config }) =>
  action$.pipe(
    filter(isAnyOf(getProviderInfosAsyncAction.success, hideProviderInactiveModalAction, notifyUserActivityAction)),
    tap(() => {
      taskService.removeTask('providerInactiveReminder');
      if (selectIsUserLoggedIn(state$.value)) taskService.addTask(createTask('providerInactiveReminder', config));
    }),
    ignoreElements(),
  );
