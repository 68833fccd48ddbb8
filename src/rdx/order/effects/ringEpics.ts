import type { Action } from '@reduxjs/toolkit';
import type { StateObservable } from 'redux-observable';
import {
  catchError,
  defer,
  distinctUntilChanged,
  EMPTY,
  filter,
  ignoreElements,
  map,
  merge,
  mergeMap,
  type Observable,
  retry,
  skip,
  startWith,
  switchMap,
  takeUntil,
  takeWhile,
  timer,
} from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AudioName } from '@/foundation/sounds/AudioName';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { hideOrderAlertAction, playSoundAction, showOrderAlertAction, stopSoundAction } from '@/rdx/order/actions';
import {
  SELF_ACCEPTANCE_MS,
  selectIsOrderAlertVisible,
  selectMustRingForNewOrder,
  selectNewOrderSoundAudioName,
} from '@/rdx/order/selectors';
import { hideProviderInactiveModalAction } from '@/rdx/provider/actions';
import { sendLocalPushNotificationAction } from '@/rdx/pushNotifications/slice';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { playAudio, stopAudio } from '@/services/sounds/sounds';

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

/** A feature flag chooses between these. It may have changed since the ring began, and the ring must end all the same. */
const newOrderRings: AudioName[] = ['incomingOrderRing', 'incomingOrderRingV3'];

const mustGoOn = (name: AudioName, state: RootState) =>
  newOrderRings.includes(name) && selectMustRingForNewOrder(state);

/**
 * What is to fall silent. The ring of a new order that nobody has looked at goes on, whatever else ends: in a group account,
 * an order that the app accepts by itself may ring beside one that waits for staff.
 */
const getStops = (action$: Observable<Action>, state$: StateObservable<RootState>) =>
  action$.pipe(
    actionFilter(stopSoundAction),
    filter(({ payload }) => !mustGoOn(payload, state$.value)),
    map(({ payload }) => (newOrderRings.includes(payload) ? newOrderRings : [payload])),
  );

const PAUSE_MS = 1000;
const MORE_TRIES = 2;

const playSoundEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(playSoundAction),
    filter(({ payload }) => newOrderRings.includes(payload.sound) || !selectMustRingForNewOrder(state$.value)),
    switchMap(({ payload: { sound } }) => {
      // An order that nobody hears is a lost order: only for other sounds it isn't worth to go on trying.
      const tryAgain = (error: unknown, tries: number) => {
        if (tries === 1) logger.error('Failed to play sound', error);
        return tries <= MORE_TRIES || mustGoOn(sound, state$.value) ? timer(PAUSE_MS) : EMPTY;
      };
      return defer(() => playAudio(sound)).pipe(
        retry({ delay: tryAgain }),
        ignoreElements(),
        takeUntil(getStops(action$, state$).pipe(filter((sounds) => sounds.includes(sound)))),
        untilStoreCleanup(action$),
      );
    }),
  );

const stopSoundEpic: AppEpic = (action$, state$) =>
  getStops(action$, state$).pipe(
    mergeMap((sounds) =>
      defer(() => Promise.all(sounds.map(stopAudio))).pipe(
        catchError((error) => {
          logger.error('Failed to stop sound', error);
          return EMPTY;
        }),
        ignoreElements(),
      ),
    ),
  );

/** Makes new orders heard, and plays and stops whatever else the order engine wants to be heard. */
export const ringEpics: AppEpic = combineEpics(
  announceNewOrderEpic,
  ringForNewOrderEpic,
  stopRingAfterLookEpic,
  playSoundEpic,
  stopSoundEpic,
);
