import { filter, mergeMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { openOrderScreen } from '@/rdx/navigation/slice';
import { hideOrderAlertAction, sortOrdersAction } from '../../actions';

/** Opens the order that the alert was about. */
const selections = {
  incomingOrder: { shouldSelectFirstIncomingOrder: true },
  failedOrder: { shouldSelectFirstFailedOrder: true },
  scheduledOrder: { shouldSelectFirstMovedToPreparingOrder: true },
};

/** Leads whoever tapped the alert to the order. */
export const openAnnouncedOrderEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(hideOrderAlertAction),
    filter(({ payload }) => payload.isManual === true && payload.shouldNavigate === true),
    mergeMap(({ payload }) => [
      openOrderScreen('OrderManagementOrderList'),
      sortOrdersAction({ ...selections[payload.alertType], isActionSourceOrderAlert: true }),
    ]),
  );
