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
  tap,
  timer,
} from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AudioName } from '@/foundation/sounds/AudioName';
import { orderAlert } from '@/platform/orderAlert';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { hideOrderAlertAction, playSoundAction, showOrderAlertAction, stopSoundAction } from '@/rdx/order/actions';
import {
  LONGEST_AUTO_ACCEPTANCE_MS,
  selectIsOrderAlertVisible,
  selectMustRingForNewOrder,
  selectNewOrderSoundAudioName,
} from '@/rdx/order/selectors';
import { hideProviderInactiveModalAction } from '@/rdx/provider/actions';
import { sendLocalPushNotificationAction } from '@/rdx/pushNotifications/slice';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { isOpened, uiMountedAction } from '@/rdx/system/slice';
import { isAudioRequested, playAudio, stopAudio } from '@/services/sounds/sounds';

const { incommingOrder } = $tk.notifications;

const notification = sendLocalPushNotificationAction({
  titleIntlId: incommingOrder.title,
  bodyIntlId: incommingOrder.message,
  isBackgroundOnly: true,
});

const announceNewOrderEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(showOrderAlertAction),
    filter(({ payload }) => payload.alertType === 'incomingOrder'),
    mergeMap(() => [notification, hideProviderInactiveModalAction()]),
  );

/** Starts and stops the ring. `selectMustRingForNewOrder` alone decides when. */
const ringForNewOrderEpic: AppEpic = (action$, state$) => {
  // What silences the ring may end without any action, so check regularly while an alert shows.
  const checks$ = action$.pipe(
    actionFilter(showOrderAlertAction),
    switchMap(() =>
      timer(LONGEST_AUTO_ACCEPTANCE_MS, LONGEST_AUTO_ACCEPTANCE_MS).pipe(
        takeWhile(() => selectIsOrderAlertVisible(state$.value)),
      ),
    ),
  );
  return merge(action$, checks$).pipe(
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

/** For an order that the app accepts by itself, the ring lasts a fixed time. A tap on the alert ends it sooner. */
const stopRingAfterTapEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(hideOrderAlertAction),
    filter(({ payload }) => payload.alertType === 'incomingOrder' && payload.isManual === true),
    map(() => stopSoundAction(selectNewOrderSoundAudioName(state$.value))),
  );

/** A feature flag chooses one of these. It may change while the other one rings, so both are stopped together. */
const newOrderRings: AudioName[] = ['incomingOrderRing', 'incomingOrderRingV3'];

const mustKeepPlaying = (name: AudioName, state: RootState) =>
  newOrderRings.includes(name) && selectMustRingForNewOrder(state);

/**
 * The sounds to stop. A ring for a new order that waits for staff ignores all requests to stop: in a group account,
 * they may be meant for the ring of another order, which the app accepts by itself.
 */
const getSoundsToStop = (action$: Observable<Action>, state$: StateObservable<RootState>) =>
  action$.pipe(
    actionFilter(stopSoundAction),
    filter(({ payload }) => !mustKeepPlaying(payload, state$.value)),
    map(({ payload }) => (newOrderRings.includes(payload) ? newOrderRings : [payload])),
  );

const RETRY_DELAY_MS = 1000;
const MAX_RETRIES = 2;

const playSoundEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(playSoundAction),
    filter(({ payload }) => newOrderRings.includes(payload.sound) || !selectMustRingForNewOrder(state$.value)),
    switchMap(({ payload: { sound } }) => {
      const delay = (error: unknown, retries: number) => {
        if (retries === 1) logger.error('Failed to play sound', error);
        // The ring for a new order is retried until it plays.
        return retries <= MAX_RETRIES || mustKeepPlaying(sound, state$.value) ? timer(RETRY_DELAY_MS) : EMPTY;
      };
      return defer(() => playAudio(sound)).pipe(
        retry({ delay }),
        ignoreElements(),
        takeUntil(getSoundsToStop(action$, state$).pipe(filter((sounds) => sounds.includes(sound)))),
        untilStoreCleanup(action$),
      );
    }),
  );

const stopSoundEpic: AppEpic = (action$, state$) =>
  getSoundsToStop(action$, state$).pipe(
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

const isNewScreen = (action: Action) => uiMountedAction.match(action) && action.payload;

/** Closing the app releases its sounds, but Android may keep the process. The ring then continues when staff open the app. */
const continueRingEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    filter(isOpened),
    map(() => selectNewOrderSoundAudioName(state$.value)),
    filter((sound) => selectMustRingForNewOrder(state$.value) && !isAudioRequested(sound)),
    map((sound) => playSoundAction({ sound })),
  );

/**
 * Keeps the alert visible while the app rings. A new screen has to be told, too: after a crash, Android may still show it on the
 * lock screen.
 */
const showAlertEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    filter((action) => playSoundAction.match(action) || stopSoundAction.match(action) || isNewScreen(action)),
    tap(() => orderAlert.setVisible(selectMustRingForNewOrder(state$.value))),
    ignoreElements(),
  );

/** Rings for new orders, and plays and stops all other sounds. */
export const ringEpics: AppEpic = combineEpics(
  announceNewOrderEpic,
  ringForNewOrderEpic,
  stopRingAfterTapEpic,
  playSoundEpic,
  stopSoundEpic,
  continueRingEpic,
  showAlertEpic,
);
