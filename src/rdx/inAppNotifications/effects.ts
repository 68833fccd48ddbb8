import { mergeMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { closeRightDrawerAction } from '@/rdx/navigation/actions';
import { showOrderAlertAction } from '@/rdx/order/actions';
import { dismissInAppNotificationDialogAction } from './actions';

/** Whoever taps the alert is to see the order, and not notifications that lie over it. */
const dismissNotificationViewsOnOrderAlertEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(showOrderAlertAction),
    mergeMap(() => [dismissInAppNotificationDialogAction(), closeRightDrawerAction()]),
  );

export const inAppNotificationsEpics = combineEpics(dismissNotificationViewsOnOrderAlertEpic);
