import { combineEpics } from '@/foundation/effects/combineEpics';
import { orderCommandEpics } from './commands';
import { fetchOrdersEpic } from './fetchOrdersEpic';
import { fetchRequestEpics } from './fetchRequestEpics';
import { orderAlertEpics } from './orderAlertEpics';
import { orderListEpics } from './orderListEpics';
import { orderReportEpics } from './orderReportEpics';
import { orderPollingEpics } from './polling';
import { runAutomaticActionsEpic } from './runAutomaticActionsEpic';

/** All that happens to orders. Each handler receives an action in this order. */
export const orderEpics = combineEpics(
  fetchOrdersEpic,
  orderCommandEpics,
  orderListEpics,
  runAutomaticActionsEpic,
  orderAlertEpics,
  fetchRequestEpics,
  orderReportEpics,
  orderPollingEpics,
);
