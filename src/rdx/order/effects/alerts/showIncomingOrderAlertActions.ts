import type { Action } from '@reduxjs/toolkit';
import { filter, mergeMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { nativeOrderAlert } from '@/platform/orderAlert';
import type { AppEpic } from '@/rdx/AppEpic';
import { hideProviderInactiveModalAction } from '@/rdx/provider/actions';
import { selectIsAutoAcceptanceOrderFlow } from '@/rdx/provider/selectors';
import { sendLocalPushNotificationAction } from '@/rdx/pushNotifications/actions';
import { playSoundAction, showOrderAlertAction } from '../../actions';
import { selectNewOrderSoundAudioName } from '../../selectors';

const { incommingOrder } = $tk.notifications;

const notice = sendLocalPushNotificationAction({
  titleIntlId: incommingOrder.title,
  bodyIntlId: incommingOrder.message,
  isBackgroundOnly: true,
});

/** Makes the alert on a new order heard. Orders that the app accepts by itself ring on their own, as does Android. */
export const showIncomingOrderAlertActions: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(showOrderAlertAction),
    filter(({ payload }) => payload.alertType === 'incomingOrder'),
    mergeMap((): Action[] => {
      const { value: state } = state$;
      const ringsAlready = selectIsAutoAcceptanceOrderFlow(state) || nativeOrderAlert.isNativeOrderAlertActive();
      const ring = playSoundAction({ sound: selectNewOrderSoundAudioName(state) });
      return [...(ringsAlready ? [] : [ring]), notice, hideProviderInactiveModalAction()];
    }),
  );
