import { combineEpics } from '@/foundation/effects/combineEpics';
import {
  trackAccountRecoverySuccessEvents,
  trackActivityStatusChangeEvents,
  trackAppClosedEvents,
  trackAppOpenedEvents,
  trackLaunchActiveOrderSupportWebviewEvent,
  trackLaunchPastOrderSupportWebviewEvent,
  trackLaunchSupportWebviewEvent,
} from './appInterceptors';
import {
  trackChangeEtaOrderEvents,
  trackIncomingOrderOverlayShownEvent,
  trackIncomingOrderOverlayTappedEvent,
  trackNewOrderEvents,
  trackOrderCommandEvents,
  trackOrderRowTapEvents,
} from './orderInterceptors';
import {
  checkQueueSizeEpic,
  flushQueueOnAppStateChangeEpic,
  flushQueueOnAuthSuccessEpic,
  sendEventBatchEpic,
  tryToEnqueueEventsEpic,
  tryToFlushEnqueuedEventsEpic,
} from './queueEpics';

export const analyticsEpics = combineEpics(
  flushQueueOnAuthSuccessEpic,
  flushQueueOnAppStateChangeEpic,
  checkQueueSizeEpic,
  tryToEnqueueEventsEpic,
  tryToFlushEnqueuedEventsEpic,
  sendEventBatchEpic,
  trackLaunchActiveOrderSupportWebviewEvent,
  trackLaunchPastOrderSupportWebviewEvent,
  trackLaunchSupportWebviewEvent,
  trackAppOpenedEvents,
  trackAppClosedEvents,
  trackActivityStatusChangeEvents,
  trackOrderCommandEvents,
  trackChangeEtaOrderEvents,
  trackIncomingOrderOverlayShownEvent,
  trackIncomingOrderOverlayTappedEvent,
  trackNewOrderEvents,
  trackOrderRowTapEvents,
  trackAccountRecoverySuccessEvents,
);
