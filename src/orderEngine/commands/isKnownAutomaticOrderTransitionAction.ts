import type { Action } from '@reduxjs/toolkit';
import type { RootState } from '@/rdx/allReducers';
import { acceptOrderAction, startOrderPreparationAction } from '@/rdx/order/actions';
import { selectOrderFlowSettingsByProviderId } from '@/rdx/provider/selectors';

/** The app takes this step by itself at that provider, and so may well come second. */
export const isKnownAutomaticOrderTransitionAction = (action: Action, state: RootState, providerId: number) => {
  const settings = selectOrderFlowSettingsByProviderId(state, providerId);
  const isByApp = (from: 'waiting_confirmation' | 'waiting_preparing_confirmation') =>
    settings?.[from]?.condition_type === 'by_app_after_notification';
  return (
    (acceptOrderAction.match(action) && isByApp('waiting_confirmation')) ||
    (startOrderPreparationAction.match(action) && isByApp('waiting_preparing_confirmation'))
  );
};
