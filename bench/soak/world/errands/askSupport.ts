import { selectRefreshToken } from '@/rdx/session/selectors';
import { closeSupport, launchSupportWebview, logoutAllOtherSessions } from '../../../../src/rdx/webappGateway/slice';
import type { Errand } from '../Errands';

/** Somebody writes to support, and leaves when there is an answer or none comes. */
export const askSupport: Errand = async ({ app, dice, providerId, tap, pass }) => {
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
