import type { Action } from '@reduxjs/toolkit';
import { mergeMap } from 'rxjs';
import type { Config } from '@/config';
import { actionFilter } from '@/foundation/effects/operators';
import { nativeOrderAlert } from '@/platform/orderAlert';
import type { AppEpic } from '@/rdx/AppEpic';
import { selectDoesAirAlertSystemBlockOrderAlerts } from '@/rdx/airAlert/selectors';
import type { RootState } from '@/rdx/allReducers';
import { selectDoesIncidentBlockOrderAlerts } from '@/rdx/platformStatus/selectors';
import { selectIsSingleProviderMode, selectOrderAlertRecencyInterval } from '@/rdx/provider/selectors';
import { checkOrderAlertAction, hideOrderAlertAction, showOrderAlertAction } from '../../actions';
import {
  selectHasUserDismissedOrderAlertRecently,
  selectIsOrderAlertAutoDismissedWhenNotAcceptingOrders,
  selectVisibleOrderAlertType,
  selectWasUserActiveRecently,
} from '../../selectors';
import type { OrderAlertType } from '../../types';
import { describeProviderReadiness } from './describeProviderReadiness';

const isAcceptingOrders = (state: RootState) => {
  const { isProviderAvailable, isWithinWorkingHours } = describeProviderReadiness(state);
  return !selectIsSingleProviderMode(state) || (isProviderAvailable && isWithinWorkingHours);
};

const isBlocked = (state: RootState, alertType: OrderAlertType) => {
  if (selectDoesAirAlertSystemBlockOrderAlerts(state)) return true;
  if (alertType !== 'incomingOrder') return false;
  return (
    selectDoesIncidentBlockOrderAlerts(state) ||
    nativeOrderAlert.isNativeOrderAlertActive() ||
    (selectIsOrderAlertAutoDismissedWhenNotAcceptingOrders(state) && !isAcceptingOrders(state))
  );
};

/** Whoever is at the device, or closed an alert a moment ago, knows of the orders. */
const isSomebodyLooking = (state: RootState, quietTime: number, config: Config) =>
  selectWasUserActiveRecently(state, config) || selectHasUserDismissedOrderAlertRecently(state, quietTime);

/** The gate that every order alert has to pass. */
export const checkOrderAlertEpic: AppEpic = (action$, state$, { config }) =>
  action$.pipe(
    actionFilter(checkOrderAlertAction),
    mergeMap(({ payload: { alertType, isAllowedToOverrideConflictingAlertType } }): Action[] => {
      const { value: state } = state$;
      const quietTime = selectOrderAlertRecencyInterval(state, alertType);
      const visible = selectVisibleOrderAlertType(state);
      if (quietTime === null || visible === alertType || isBlocked(state, alertType)) return [];

      const timestamp = TarvAdjustedDate.now();
      const show = showOrderAlertAction({ alertType, timestamp });
      if (!visible) return isSomebodyLooking(state, quietTime, config) ? [] : [show];
      if (!isAllowedToOverrideConflictingAlertType) return [];
      return [hideOrderAlertAction({ alertType: visible, timestamp }), show];
    }),
  );
