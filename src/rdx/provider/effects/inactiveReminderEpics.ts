import { isAnyOf } from '@reduxjs/toolkit';
import { concatMap, filter, ignoreElements, tap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectDoesAirAlertSystemBlockProviderInactiveReminder } from '@/rdx/airAlert/slice';
import type { RootState } from '@/rdx/allReducers';
import { selectIsInternetConnected } from '@/rdx/network/slice';
import { selectIsOrderAlertVisible, selectVisibleOrdersCount } from '@/rdx/order/selectors';
import { sendLocalPushNotificationAction } from '@/rdx/pushNotifications/slice';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { createTask } from '@/services/tasks/createTask';
import {
  getProviderInfosAsyncAction,
  hideProviderInactiveModalAction,
  showProviderInactiveModalAction,
  tryToShowProviderInactiveReminderAction,
} from '../actions';
import {
  selectFirstProviderIdWhenLoggedIn,
  selectIsSingleProviderMode,
  selectProviderAvailabilityStateByProviderId,
  selectShouldShowProviderInactiveModal,
} from '../selectors';

const isLoneProviderOffline = (state: RootState) =>
  selectIsSingleProviderMode(state) &&
  selectProviderAvailabilityStateByProviderId(state, selectFirstProviderIdWhenLoggedIn(state)) === 'inactive';

/** Nothing more important is on the screen. */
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
      return selectIsInternetConnected(state) && isLoneProviderOffline(state) && isScreenFree(state);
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

/** Whoever uses the app has seen that the provider is offline: the reminder waits anew. */
export const startProviderInactiveReminderTaskEpic: AppEpic = (action$, state$, { taskService, config }) =>
  action$.pipe(
    filter(isAnyOf(getProviderInfosAsyncAction.success, hideProviderInactiveModalAction, notifyUserActivityAction)),
    tap(() => {
      taskService.removeTask('providerInactiveReminder');
      if (selectIsUserLoggedIn(state$.value)) taskService.addTask(createTask('providerInactiveReminder', config));
    }),
    ignoreElements(),
  );
