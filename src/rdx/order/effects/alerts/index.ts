import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import { callStaffEpic } from './callStaffEpic';
import { checkOrderAlertEpic } from './checkOrderAlertEpic';
import { checkOrderAlertsEachPollEpic } from './checkOrderAlertsEachPollEpic';
import { focusOrderEpic } from './focusOrderEpic';
import { hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic } from './hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic';
import { openAnnouncedOrderEpic } from './openAnnouncedOrderEpic';

/** Decides which order alert shows, and what follows when it comes and goes. */
export const orderAlertEpics: AppEpic = combineEpics(
  openAnnouncedOrderEpic,
  checkOrderAlertsEachPollEpic,
  checkOrderAlertEpic,
  callStaffEpic,
  hideIncomingOrderAlertIfProviderNotAcceptingOrdersEpic,
  focusOrderEpic,
);
