import type { Action } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import {
  activateInAppNotificationDialogAction,
  dismissInAppNotificationDialogAction,
  fetchNextInAppNotificationsPageAsyncAction,
  markInAppNotificationAsReadAction,
  resetInAppNotificationPagesAction,
  selectHasMorePages,
  selectHasUnreadNotifications,
  selectInAppNotificationById,
  selectIsLoadingNotificationsPage,
  selectLastLoadedPageIndex,
} from '@/rdx/inAppNotifications/slice';
import { selectLocales, setAppLocaleAsyncAction } from '@/rdx/locales/slice';
import {
  cleanupMenuManagementAction,
  getMenuAsyncAction,
  updateMenuItemAvailabilityAsyncAction,
} from '@/rdx/menuManagement/actions';
import { selectMenu, selectMenuItemById } from '@/rdx/menuManagement/selectors';
import { toUIAvailabilityStatus } from '@/rdx/menuManagement/types/availability';
import {
  cleanupOrderHistoryAction,
  initializeOrderHistoryStartingFromNewestOrdersAction,
  populateNextNewerPageFlowStartedAction,
  populateNextOlderPageAction,
} from '@/rdx/orderHistory/actions';
import {
  selectHasNewerOrders,
  selectIsLoadingAnyPagesOrDetails,
  selectIsOldestAllowedTimeWindowReached,
} from '@/rdx/orderHistory/selectors';
import { setProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { selectRefreshToken } from '@/rdx/session/selectors';
import { requestLogout } from '@/rdx/transientSession/slice';
import { closeSupport, launchSupportWebview, logoutAllOtherSessions } from '@/rdx/webappGateway/slice';
import type { Dice } from '../../../sandbox/content/dice';
import type { App } from '../app/App';

/** What an errand can do at the tablet. */
export interface Visit {
  app: App;
  dice: Dice;
  providerId: number;
  /** Counts as a touch of the screen, and dispatches the action. */
  tap(action: Action): void;
  /** Waits. It never resolves if the app ends in the meantime. */
  wait(seconds: number): Promise<void>;
  /** Waits for a condition, but gives up after a while. */
  until(isSo: (state: RootState) => boolean): Promise<void>;
}

type Errand = (visit: Visit) => Promise<void>;

const choices = ['available', 'notToday', 'nevermore', 'hidden'] as const;

/** Marks some dishes and options as sold out or available. */
const changeMenu: Errand = async ({ app, dice, providerId, tap, wait, until }) => {
  tap(getMenuAsyncAction.request({ providerId }));
  await until(({ menuManagement }) => menuManagement.menu.fetchingState !== 'waiting');
  const { dishes, options } = selectMenu(app.getState()).result;
  const itemIds = [...dishes, ...options];
  for (let count = itemIds.length && dice.between(1, 5); count > 0; count -= 1) {
    await wait(dice.between(1, 15));
    const item = selectMenuItemById(app.getState(), itemIds[dice.between(0, itemIds.length - 1)]);
    if (!item) continue;
    const [fromState, toState] = [toUIAvailabilityStatus(item.availability), dice.pick(choices)];
    app.events.menuItemAvailabilityUpdated({
      providerId,
      source: 'MenuManagement',
      stableId: item.stable_id,
      itemId: item.id,
      itemName: item.name.value,
      itemType: item.type,
      fromState,
      toState,
    });
    tap(updateMenuItemAvailabilityAsyncAction.request({ providerId, itemId: item.id, newAvailability: toState }));
  }
  await until(({ menuManagement }) => menuManagement.menu.availabilityUpdatingState !== 'waiting');
  app.dispatch(cleanupMenuManagementAction());
};

/** Scrolls down to older orders, then back up. */
const readHistory: Errand = async ({ app, dice, providerId, tap, wait, until }) => {
  const untilLoaded = () => until((state) => !selectIsLoadingAnyPagesOrDetails(state));
  tap(initializeOrderHistoryStartingFromNewestOrdersAction({ providerId }));
  await wait(1);
  await untilLoaded();
  for (let pages = dice.between(0, 12); pages > 0; pages -= 1) {
    if (selectIsOldestAllowedTimeWindowReached(app.getState())) break;
    tap(populateNextOlderPageAction({ providerId }));
    await wait(dice.between(1, 5));
    await untilLoaded();
  }
  if (selectHasNewerOrders(app.getState())) tap(populateNextNewerPageFlowStartedAction({ providerId }));
  await untilLoaded();
  await wait(dice.between(1, 30));
  app.dispatch(cleanupOrderHistoryAction());
};

/** Opens the notifications and reads the new ones. */
const readNotifications: Errand = async ({ app, dice, tap, wait, until }) => {
  app.events.inAppNotificationBellTapped({ hasUnreadNotifications: selectHasUnreadNotifications(app.getState()) });
  // The push that announces new notifications would reset the list. The sandbox sends no pushes.
  app.dispatch(resetInAppNotificationPagesAction());
  do {
    const nextPageIndex = selectLastLoadedPageIndex(app.getState()) + 1;
    tap(fetchNextInAppNotificationsPageAsyncAction.request({ nextPageIndex }));
    await until((state) => !selectIsLoadingNotificationsPage(state));
  } while (selectHasMorePages(app.getState()) && !dice.isOneIn(4));
  for (const notificationId of Object.keys(app.getState().inAppNotifications.notificationsById).map(Number)) {
    const notification = selectInAppNotificationById(app.getState(), notificationId);
    if (!notification || notification.is_read) continue;
    app.events.inAppNotificationRowTapped({ notificationId });
    tap(activateInAppNotificationDialogAction({ notificationId }));
    app.dispatch(markInAppNotificationAsReadAction({ notificationId, providerId: notification.provider_id }));
    await wait(dice.between(3, 20));
    tap(dismissInAppNotificationDialogAction());
  }
  app.dispatch(resetInAppNotificationPagesAction());
};

/** Opens the support chat for some minutes. */
const askSupport: Errand = async ({ app, dice, providerId, tap, wait }) => {
  tap(launchSupportWebview({ providerId }));
  for (let minutes = dice.between(1, 6); minutes > 0; minutes -= 1) {
    await wait(60);
    // The page could not be loaded.
    if (!app.getState().webappGateway.isWebappVisible) return;
  }
  const refresh_token = selectRefreshToken(app.getState());
  if (refresh_token) app.dispatch(logoutAllOtherSessions.request({ refresh_token }));
  tap(closeSupport());
};

/** The next shift speaks another language. */
const changeLanguage: Errand = async ({ app, dice, tap }) => {
  const locales = selectLocales(app.getState());
  const locale = locales[dice.between(0, locales.length - 1)]?.locale;
  if (!locale) return;
  tap(setAppLocaleAsyncAction.request({ appLocale: locale }));
  app.dispatch(setProviderProfileAsyncAction.request({ locale }));
};

/** Puts the app in the background for a while. When an order rings, staff bring it back earlier. */
const useAnotherApp: Errand = async ({ app, dice, wait }) => {
  app.setInFront(false);
  await wait(dice.between(10, 600));
  app.setInFront(true);
};

/** The next shift signs in again, even while there are open orders. */
const signOut: Errand = async ({ tap }) => tap(requestLogout({ shouldResetToken: true }));

export const errands: readonly [Errand, ...Errand[]] = [
  changeMenu,
  changeMenu,
  readHistory,
  readNotifications,
  askSupport,
  changeLanguage,
  useAnotherApp,
  signOut,
];
