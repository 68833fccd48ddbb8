import { filter, mergeMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import { navigateAction } from '@/rdx/navigation/actions';
import { HomeStackNavigation } from '@/rdx/navigation/routes';
import { closeSupport } from './actions';
import { isLaunch } from './reducer';

const { AuthCustomerSupport } = HomeStackNavigation.Routes;

/** The page that opens talks to nobody: support is over at once, so that an order alert leads staff away from it. */
export const launchSupportEpic: AppEpic = (action$) =>
  action$.pipe(
    filter(isLaunch),
    mergeMap(() => [
      navigateAction({ appRoute: AuthCustomerSupport, params: { titleIntlId: $tk.screens.Support.title } }),
      closeSupport(),
    ]),
  );

export const webappGatewayEpics = combineEpics(launchSupportEpic);
