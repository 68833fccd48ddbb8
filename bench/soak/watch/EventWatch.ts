import type { Action } from '@reduxjs/toolkit';
import { DeliveryProviderRestaurantAppEventType as Type } from '@/api/contract/enums/EventService';
import { dismissAirAlertDialogAction, setAirAlertAction } from '@/rdx/airAlert/slice';
import { requestEnqueueEventsAction, selectEventBatch, sendEventBatchAsyncAction } from '@/rdx/analytics/slice';
import { activateInAppNotificationDialogAction } from '@/rdx/inAppNotifications/slice';
import { updateMenuItemAvailabilityAsyncAction } from '@/rdx/menuManagement/actions';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { launchSupportWebview } from '@/rdx/webappGateway/slice';
import type { App } from '../app/App';
import type { SoakPlatform } from '../world/openPlatform';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

/** Events are queued shortly after the action that they report. */
const LONGEST_SECONDS = 5;

const commands: Partial<Record<string, Type>> = {
  DO_ACCEPT: Type.NEW_ORDER_ACCEPTED,
  DO_DELAY: Type.NEW_ORDER_ACCEPTED_WITH_COOKING_TIME_ADJUSTMENT,
  DO_REJECT: Type.NEW_ORDER_REJECTION_REQUESTED,
};

/** Each of these actions is reported by one event of this type. */
const reportedActions = [
  [updateMenuItemAvailabilityAsyncAction.request, Type.MENU_ITEM_AVAILABILITY_UPDATED],
  [updateProviderAvailabilityAsyncAction.request, Type.ACTIVITY_STATUS_CHANGED],
  [launchSupportWebview, Type.SUPPORT_ENTRY_POINT_LAUNCHED],
  [activateInAppNotificationDialogAction, Type.NOTIFICATION_ROW_TAPPED],
  [setAirAlertAction, Type.AIR_ALERT_MODAL_SHOWN],
  [dismissAirAlertDialogAction, Type.AIR_ALERT_MODAL_CLICKED],
] as const;

const watched = new Set<string>([...Object.values(commands), ...reportedActions.map(([, type]) => type)].map(String));

const findEventType = (action: Action): Type | undefined =>
  runOrderCommandAction.match(action)
    ? commands[action.payload.type]
    : reportedActions.find(([creator]) => creator.match(action))?.[1];

/** Checks that each action of staff is reported to the platform exactly once. */
export class EventWatch implements Watch {
  /** The number of events that are still missing, by type. Negative when there were too many. */
  private readonly missing = new Map<string, number>();
  private seconds = 0;
  private lastEvents = '';
  /** Events that are equal to the ones before them: simulated staff can tap twice in the same millisecond. */
  private equalEvents = '';

  constructor(
    private readonly platform: SoakPlatform,
    private readonly findings: Findings,
  ) {}

  onAction(action: Action, app: App) {
    const expected = findEventType(action);
    if (expected) {
      this.findings.cases.event += 1;
      this.count(expected, 1);
    }
    if (requestEnqueueEventsAction.match(action)) {
      const { events } = action.payload;
      for (const { type } of events) if (watched.has(type)) this.count(type, -1);
      const text = JSON.stringify(events);
      if (text === this.lastEvents) this.equalEvents = text;
      this.lastEvents = text;
    }
    if (sendEventBatchAsyncAction.success.match(action)) this.compareUpload(app);
  }

  tick() {
    this.seconds = this.missing.size > 0 ? this.seconds + 1 : 0;
    if (this.seconds <= LONGEST_SECONDS) return;
    for (const [type, count] of this.missing) {
      this.findings.add('event', `${type}: ${Math.abs(count)} too ${count > 0 ? 'few' : 'many'}`);
    }
    this.reset();
  }

  reset() {
    this.missing.clear();
    this.seconds = 0;
  }

  private count(type: string, change: number) {
    const missing = (this.missing.get(type) ?? 0) + change;
    if (missing === 0) this.missing.delete(type);
    else this.missing.set(type, missing);
  }

  private compareUpload({ getState }: App) {
    if (!selectIsUserLoggedIn(getState())) return;
    const batch = selectEventBatch(getState());
    const events = this.platform.readEvents();
    // The platform keeps only the latest events.
    if (batch.length === 0 || events.length < batch.length) return;
    const sent = JSON.stringify(batch);
    // Counted among all events, because an earlier upload, for which the app no longer waits, can arrive after this one.
    const copies = JSON.stringify(events).split(sent.slice(1, -1)).length - 1;
    if (copies === 0) this.findings.add('event', `not the ${batch.length} that were sent arrived`);
    if (copies > 1 && sent !== this.equalEvents) this.findings.add('event', `${batch.length} arrived twice`);
  }
}
