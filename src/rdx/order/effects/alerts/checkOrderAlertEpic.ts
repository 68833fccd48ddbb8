/*
 * Answers each check of an order alert with no action, a show, or a hide followed by a show,
 * depending on the alert visible at that moment.
 */
import type { Action } from '@reduxjs/toolkit';
import { mergeMap } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { checkOrderAlertAction, hideOrderAlertAction, showOrderAlertAction } from '../../actions';
import { selectIsAlertHeldBack, selectVisibleOrderAlertType } from '../../selectors';

/** The gate that every order alert has to pass. */
export const checkOrderAlertEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(checkOrderAlertAction),
    mergeMap(({ payload: { alertType, isAllowedToOverrideConflictingAlertType } }): Action[] => {
      const visible = selectVisibleOrderAlertType(state$.value);
      // Tested before the override, so an alert that is held back can't displace the visible one.
      if (visible === alertType || selectIsAlertHeldBack(state$.value, alertType)) return [];

      const timestamp = TarvAdjustedDate.now();
      const show = showOrderAlertAction({ alertType, timestamp });
      if (!visible) return [show];
      // The old alert is hidden before the new one shows, both with the same timestamp.
      return isAllowedToOverrideConflictingAlertType
        ? [hideOrderAlertAction({ alertType: visible, timestamp }), show]
        : [];
    }),
  );
