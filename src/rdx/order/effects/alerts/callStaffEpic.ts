import { distinctUntilChanged, filter, map, merge, mergeMap, skip, startWith, switchMap, takeWhile, timer } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { hideProviderInactiveModalAction } from '@/rdx/provider/actions';
import { sendLocalPushNotificationAction } from '@/rdx/pushNotifications/slice';
import { hideOrderAlertAction, playSoundAction, showOrderAlertAction, stopSoundAction } from '../../actions';
import {
  SELF_ACCEPTANCE_MS,
  selectIsOrderAlertVisible,
  selectMustRingForNewOrder,
  selectNewOrderSoundAudioName,
} from '../../selectors';

const { incommingOrder } = $tk.notifications;

const notice = sendLocalPushNotificationAction({
  titleIntlId: incommingOrder.title,
  bodyIntlId: incommingOrder.message,
  isBackgroundOnly: true,
});

const announceNewOrderEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(showOrderAlertAction),
    filter(({ payload }) => payload.alertType === 'incomingOrder'),
    mergeMap(() => [notice, hideProviderInactiveModalAction()]),
  );

/** Starts and stops the ring by the one rule that says when it is to be heard. */
const ringForNewOrderEpic: AppEpic = (action$, state$) => {
  // What keeps it silent may be over while nothing else happens.
  const timesToLook$ = action$.pipe(
    actionFilter(showOrderAlertAction),
    switchMap(() =>
      timer(SELF_ACCEPTANCE_MS, SELF_ACCEPTANCE_MS).pipe(takeWhile(() => selectIsOrderAlertVisible(state$.value))),
    ),
  );
  return merge(action$, timesToLook$).pipe(
    map(() => selectMustRingForNewOrder(state$.value)),
    startWith(false),
    distinctUntilChanged(),
    skip(1),
    map((mustRing) => {
      const sound = selectNewOrderSoundAudioName(state$.value);
      return mustRing ? playSoundAction({ sound }) : stopSoundAction(sound);
    }),
  );
};

/** The ring of an order that the app accepts by itself has a length of its own, unless somebody has looked. */
const stopRingAfterLookEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(hideOrderAlertAction),
    filter(({ payload }) => payload.alertType === 'incomingOrder' && payload.isManual === true),
    map(() => stopSoundAction(selectNewOrderSoundAudioName(state$.value))),
  );

/** Makes the alert on a new order heard, and ends the ring. */
export const callStaffEpic: AppEpic = combineEpics(announceNewOrderEpic, ringForNewOrderEpic, stopRingAfterLookEpic);
