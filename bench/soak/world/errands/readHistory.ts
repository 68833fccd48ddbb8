/*
 * Opens the order history at the newest orders, loads up to twelve older pages, asks once for
 * newer ones and cleans up. Each request is followed by a wait until no page or detail is loading,
 * so that the next step sees its outcome.
 */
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
import type { Errand } from '../Errands';

/** Somebody scrolls down, and back up. */
export const readHistory: Errand = async ({ app, dice, providerId, tap, pass, until }) => {
  const untilLoaded = () => until((state) => !selectIsLoadingAnyPagesOrDetails(state));
  tap(initializeOrderHistoryStartingFromNewestOrdersAction({ providerId }));
  // untilLoaded is also satisfied while nothing has begun to load, so loading gets a second to
  // start.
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
