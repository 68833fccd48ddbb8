import { defer, endWith, filter, map, switchMap, takeUntil, timer } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { nativeOrderAlert } from '@/platform/orderAlert';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectIsAutoAcceptanceOrderFlow } from '@/rdx/provider/selectors';
import { hideOrderAlertAction, playSoundAction, showOrderAlertAction, stopSoundAction } from '../../actions';
import { selectNewOrderSoundAudioName } from '../../selectors';
import { untilStoreCleanup } from '../untilStoreCleanup';

/** Longer than the app takes before it accepts an order, which ends the alert. */
const PATIENCE_MS = 5000;
const RING_AGAIN_MS = 10_000;

/**
 * An order that the app accepts by itself rings while that is done, and its alert goes. When the alert stays, the app is
 * not able to, perhaps because the order cannot be fetched: then staff have to hear of it.
 */
export const ringForOrderThatAppCannotAcceptEpic: AppEpic = (action$, state$) => {
  const hidden$ = action$.pipe(actionFilter(hideOrderAlertAction));
  const ring$ = defer(() => {
    const sound = selectNewOrderSoundAudioName(state$.value);
    // Again and again, since the end of another order's ring silences this one too.
    return timer(0, RING_AGAIN_MS).pipe(
      map(() => playSoundAction({ sound })),
      takeUntil(hidden$),
      endWith(stopSoundAction(sound)),
    );
  });
  return action$.pipe(
    actionFilter(showOrderAlertAction),
    filter(({ payload }) => payload.alertType === 'incomingOrder' && selectIsAutoAcceptanceOrderFlow(state$.value)),
    switchMap(() =>
      timer(PATIENCE_MS).pipe(
        takeUntil(hidden$),
        filter(() => !nativeOrderAlert.isNativeOrderAlertActive()),
        switchMap(() => ring$),
        untilStoreCleanup(action$),
      ),
    ),
  );
};
