import {
  catchError,
  defer,
  EMPTY,
  filter,
  ignoreElements,
  mergeMap,
  type Observable,
  retry,
  switchMap,
  takeUntil,
} from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { logger } from '@/foundation/logger';
import type { AudioName } from '@/foundation/sounds/AudioName';
import type { AppEpic } from '@/rdx/AppEpic';
import { untilStoreCleanup } from '@/rdx/system/effects/untilStoreCleanup';
import { playAudio, stopAllAudio, stopAudio } from '@/services/sounds/sounds';
import { playSoundAction, stopSoundAction } from '../actions';
import { selectIsLastPlayedSoundTest, selectMustRingForNewOrder } from '../selectors';

/** An order that nobody hears is a lost order: a sound that does not start gets two more tries. */
const secondTry = { count: 2, delay: 1000 };

/** A feature flag chooses between these. It may have changed since the ring began, and the ring must end all the same. */
const newOrderRings: AudioName[] = ['incomingOrderRing', 'incomingOrderRingV3'];

const getSoundsToStop = (name: AudioName) => (newOrderRings.includes(name) ? newOrderRings : [name]);

const logFailure = (message: string) =>
  catchError((error): Observable<never> => {
    logger.error(message, error);
    return EMPTY;
  });

/** The newest sound takes the place of any other, but for the ring of a new order that nobody has looked at. */
const playSoundEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(playSoundAction),
    filter(({ payload }) => newOrderRings.includes(payload.sound) || !selectMustRingForNewOrder(state$.value)),
    switchMap(({ payload: { sound } }) => {
      const stop$ = action$.pipe(
        actionFilter(stopSoundAction),
        filter(({ payload }) => getSoundsToStop(payload).includes(sound)),
      );
      const play = async () => {
        if (selectIsLastPlayedSoundTest(state$.value)) await stopAllAudio();
        await playAudio(sound);
      };
      return defer(play).pipe(
        retry(secondTry),
        logFailure('Failed to play sound'),
        ignoreElements(),
        takeUntil(stop$),
        untilStoreCleanup(action$),
      );
    }),
  );

/** In a group account, an order that the app accepts by itself may end its ring beside one that waits for staff. */
const stopSoundEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(stopSoundAction),
    filter(({ payload }) => !newOrderRings.includes(payload) || !selectMustRingForNewOrder(state$.value)),
    mergeMap(({ payload }) =>
      defer(() => Promise.all(getSoundsToStop(payload).map(stopAudio))).pipe(
        logFailure('Failed to stop sound'),
        ignoreElements(),
      ),
    ),
  );

/** Plays and stops what the order engine wants to be heard. */
export const orderSoundEpics: AppEpic = combineEpics(playSoundEpic, stopSoundEpic);
