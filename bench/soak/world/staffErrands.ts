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

/** Somebody at the tablet, with one thing to do there. */
export interface Visit {
  app: App;
  dice: Dice;
  providerId: number;
  /** Touches the tablet. */
  tap(action: Action): void;
  /** Goes on so many seconds later, and never when the app has ended in the meantime. */
  pass(seconds: number): Promise<void>;
  /** Looks at the screen until this is so, or patience ends. */
  until(isSo: (state: RootState) => boolean): Promise<void>;
}

type Errand = (visit: Visit) => Promise<void>;

const choices = ['available', 'notToday', 'nevermore', 'hidden'] as const;

/** Some dishes are sold out, others are there again. */
const changeMenu: Errand = async ({ app, dice, providerId, tap, pass, until }) => {
  tap(getMenuAsyncAction.request({ providerId }));
  await until(({ menuManagement }) => menuManagement.menu.fetchingState !== 'waiting');
  const { dishes, options } = selectMenu(app.getState()).result;
  const itemIds = [...dishes, ...options];
  for (let count = itemIds.length && dice.between(1, 5); count > 0; count -= 1) {
    await pass(dice.between(1, 15));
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

/** Somebody scrolls down, and back up. */
const readHistory: Errand = async ({ app, dice, providerId, tap, pass, until }) => {
  const untilLoaded = () => until((state) => !selectIsLoadingAnyPagesOrDetails(state));
  tap(initializeOrderHistoryStartingFromNewestOrdersAction({ providerId }));
  await pass(1);
  await untilLoaded();
  for (let pages = dice.between(0, 12); pages > 0; pages -= 1) {
    if (selectIsOldestAllowedTimeWindowReached(app.getState())) break;
    tap(populateNextOlderPageAction({ providerId }));
    await pass(dice.between(1, 5));
    await untilLoaded();
  }
  if (selectHasNewerOrders(app.getState())) tap(populateNextNewerPageFlowStartedAction({ providerId }));
  await untilLoaded();
  await pass(dice.between(1, 30));
  app.dispatch(cleanupOrderHistoryAction());
};

/** Somebody taps the bell, and reads what is new. */
const readNotifications: Errand = async ({ app, dice, tap, pass, until }) => {
  app.events.inAppNotificationBellTapped({ hasUnreadNotifications: selectHasUnreadNotifications(app.getState()) });
  // The platform tells of new ones by a push, which no browser gets. After it the list begins anew.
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
    await pass(dice.between(3, 20));
    tap(dismissInAppNotificationDialogAction());
  }
  app.dispatch(resetInAppNotificationPagesAction());
};

/** Somebody writes to support, and leaves when there is an answer or none comes. */
const askSupport: Errand = async ({ app, dice, providerId, tap, pass }) => {
  tap(launchSupportWebview({ providerId }));
  for (let minutes = dice.between(1, 6); minutes > 0; minutes -= 1) {
    await pass(60);
    // Its page could not be had.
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

/** Somebody looks something up on the tablet, until they are through with it or an order wants them. */
const useAnotherApp: Errand = async ({ app, dice, pass }) => {
  app.setInFront(false);
  await pass(dice.between(10, 600));
  app.setInFront(true);
};

/** The next shift signs in anew, whatever is on the stove. */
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
