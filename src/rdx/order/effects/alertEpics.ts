import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import { checkOrderAlertEpic } from './alerts/checkOrderAlertEpic';
import { checkOrderAlertsEachPollEpic } from './alerts/checkOrderAlertsEachPollEpic';
import { focusOrderEpic } from './alerts/focusOrderEpic';
import { hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic } from './alerts/hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic';
import { hideOrderAlertEpic } from './alerts/hideOrderAlertEpic';
import { ringForOrderThatAppCannotAcceptEpic } from './alerts/ringForOrderThatAppCannotAcceptEpic';
import { showIncomingOrderAlertActions } from './alerts/showIncomingOrderAlertActions';

/** Decides which order alert shows, and what follows when it comes and goes. */
export const orderAlertEpics: AppEpic = combineEpics(
  hideOrderAlertEpic,
  checkOrderAlertsEachPollEpic,
  checkOrderAlertEpic,
  showIncomingOrderAlertActions,
  ringForOrderThatAppCannotAcceptEpic,
  hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic,
  focusOrderEpic,
);
