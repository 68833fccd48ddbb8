/*
 * Sorts the analytics epics into two sets by when they have to listen. `allEpics` registers the
 * first from the start and sets up the second once staff are signed in.
 */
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

/**
 * These must listen before anyone signs in. The queue takes two kinds of event from signed-out
 * users, and the openings depend on the mount and sign-in actions. An epic that is set up later
 * receives the action that changed the state but none before it, so it could miss the mount.
 */
export const analyticsEpics = combineEpics(
  flushQueueOnAuthSuccessEpic,
  flushQueueOnAppStateChangeEpic,
  checkQueueSizeEpic,
  tryToEnqueueEventsEpic,
  tryToFlushEnqueuedEventsEpic,
  sendEventBatchEpic,
  trackAppOpenedEvents,
  trackAppClosedEvents,
  trackAccountRecoverySuccessEvents,
);

/** Events that only happen while staff are signed in. */
export const orderAnalyticsEpics = combineEpics(
  trackLaunchActiveOrderSupportWebviewEvent,
  trackLaunchPastOrderSupportWebviewEvent,
  trackLaunchSupportWebviewEvent,
  trackActivityStatusChangeEvents,
  trackOrderCommandEvents,
  trackChangeEtaOrderEvents,
  trackIncomingOrderOverlayShownEvent,
  trackIncomingOrderOverlayTappedEvent,
  trackNewOrderEvents,
  trackOrderRowTapEvents,
);
