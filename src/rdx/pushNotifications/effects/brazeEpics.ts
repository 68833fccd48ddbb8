import { isAnyOf } from '@reduxjs/toolkit';
import { filter, ignoreElements, map, pairwise, switchMap, tap } from 'rxjs';
import { isNotNil } from '@/foundation/collections/guards';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { getProviderInfosAsyncAction } from '@/rdx/provider/actions';
import {
  selectDarkKitchenId,
  selectFirstProviderIdWhenLoggedIn,
  selectIsDarkKitchenMode,
} from '@/rdx/provider/selectors';
import {
  authenticateBrazeSuccessAction,
  deauthenticateBrazeAction,
  selectIsBrazeAuthenticated,
} from '@/rdx/pushNotifications/slice';
import { Braze } from '@/services/pushNotifications/Braze';
import { PushNotifications } from '@/services/pushNotifications/PushNotifications';

/** Nothing once staff have signed out. */
const getUserId = (state: RootState) => {
  if (selectIsDarkKitchenMode(state)) return `delivery-groupaccount-${selectDarkKitchenId(state)}`;
  const providerId = selectFirstProviderIdWhenLoggedIn(state);
  return providerId ? `delivery-provider-${providerId}` : undefined;
};

/** Each check may ask staff again to allow notices, and settles the subscription before the user is named. Newest wins. */
export const setBrazeUserIdentifierOnLoginEpic: AppEpic = (action$, state$, { appLog }) =>
  action$.pipe(
    actionFilter(getProviderInfosAsyncAction.success),
    switchMap(() => PushNotifications.checkPermission()),
    filter(() => Braze.isConfigured() && !selectIsBrazeAuthenticated(state$.value)),
    map(() => getUserId(state$.value)),
    filter(isNotNil),
    map((userId) => {
      Braze.authenticate(userId);
      appLog.brazeSubscribed(userId);
      return authenticateBrazeSuccessAction();
    }),
  );

/** Whether there is a user to sign out cannot be read from the store, which the logout has cleared by then. */
export const unsubscribeFromBrazeEpic: AppEpic = (action$, _, { appLog }) =>
  action$.pipe(
    filter(isAnyOf(authenticateBrazeSuccessAction, deauthenticateBrazeAction)),
    pairwise(),
    filter(([before, now]) => authenticateBrazeSuccessAction.match(before) && deauthenticateBrazeAction.match(now)),
    tap(() => Braze.logout(() => appLog.brazeUnsubscribed())),
    ignoreElements(),
  );
