import { filter, map, Observable, switchMap, take } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import { nativeOrderAlert } from '@/platform/orderAlert';
import type { AppEpic } from '@/rdx/AppEpic';
import { warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { stopSoundAction } from '@/rdx/order/actions';
import { selectNewOrderSoundAudioName } from '@/rdx/order/selectors';

const nativeAlert$ = new Observable<{ active: boolean }>((reports) => {
  const subscription = nativeOrderAlert.addOrderAlertStatusChangedListener((status) => reports.next(status));
  return () => subscription.remove();
});

/** Android's own order alert rings by itself; two rings at once would be noise. */
export const stopAppSoundOnNativeOrderAlertActiveEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(warmUpProviderAppAsyncAction.request),
    take(1),
    switchMap(() => nativeAlert$),
    filter(({ active }) => active),
    map(() => stopSoundAction(selectNewOrderSoundAudioName(state$.value))),
  );
