import type { Action } from '@reduxjs/toolkit';
import { mergeMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { openOrderScreen } from '@/rdx/navigation/actions';
import { selectIsAutoAcceptanceOrderFlow } from '@/rdx/provider/selectors';
import { hideOrderAlertAction, sortOrdersAction, stopSoundAction } from '../../actions';
import { selectNewOrderSoundAudioName } from '../../selectors';

/** Opens the order that the alert was about. */
const selections = {
  incomingOrder: { shouldSelectFirstIncomingOrder: true },
  failedOrder: { shouldSelectFirstFailedOrder: true },
  scheduledOrder: { shouldSelectFirstMovedToPreparingOrder: true },
};

/** Ends the ring, and leads whoever tapped the alert to the order. */
export const hideOrderAlertEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(hideOrderAlertAction),
    mergeMap(({ payload: { alertType, isManual, shouldNavigate } }): Action[] => {
      const { value: state } = state$;
      // The ring of an order that the app accepts by itself has a length of its own, unless somebody has looked.
      const stopsRing = alertType === 'incomingOrder' && (isManual || !selectIsAutoAcceptanceOrderFlow(state));
      const stop = stopsRing ? [stopSoundAction(selectNewOrderSoundAudioName(state))] : [];
      if (!isManual || !shouldNavigate) return stop;
      const select = sortOrdersAction({ ...selections[alertType], isActionSourceOrderAlert: true });
      return [...stop, openOrderScreen('OrderManagementOrderList'), select];
    }),
  );
