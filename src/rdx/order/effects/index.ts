import { combineEpics } from '@/foundation/effects/combineEpics';
import { announceStartEpic } from './announceStartEpic';
import { clearStaleErrorsEpic } from './commands/clearStaleErrorsEpic';
import { countMutedOrderEpic } from './commands/cookingTimeFeedback';
import { runOrderCommandEpic } from './commands/runOrderCommandEpic';
import { fetchOrdersEpic } from './fetchOrdersEpic';
import { fetchRequestEpics } from './fetchRequestEpics';
import { orderAlertEpics } from './orderAlertEpics';
import { orderListEpics } from './orderListEpics';
import { orderReportEpics } from './orderReportEpics';
import { orderPollingEpics } from './polling/pollingEpics';
import { pollingLogEpics } from './polling/pollingLogEpics';
import { serverConnectivityEpics } from './polling/serverConnectivityEpics';
import { runAutomaticActionsEpic } from './runAutomaticActionsEpic';

/** Each action reaches the epics in this order. */
export const orderEpics = combineEpics(
  fetchOrdersEpic,
  runOrderCommandEpic,
  clearStaleErrorsEpic,
  countMutedOrderEpic,
  orderListEpics,
  // Before `runAutomaticActionsEpic`, so that its ring for a new order replaces this sound.
  announceStartEpic,
  runAutomaticActionsEpic,
  orderAlertEpics,
  fetchRequestEpics,
  orderReportEpics,
  orderPollingEpics,
  serverConnectivityEpics,
  pollingLogEpics,
);
