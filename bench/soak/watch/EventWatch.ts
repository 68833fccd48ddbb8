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

/** An event's record is built a moment after what it tells of. */
const LONGEST_SECONDS = 5;

const commands: Partial<Record<string, Type>> = {
  DO_ACCEPT: Type.NEW_ORDER_ACCEPTED,
  DO_DELAY: Type.NEW_ORDER_ACCEPTED_WITH_COOKING_TIME_ADJUSTMENT,
  DO_REJECT: Type.NEW_ORDER_REJECTION_REQUESTED,
};

/** What is told once for each of these actions. */
const deeds = [
  [updateMenuItemAvailabilityAsyncAction.request, Type.MENU_ITEM_AVAILABILITY_UPDATED],
  [updateProviderAvailabilityAsyncAction.request, Type.ACTIVITY_STATUS_CHANGED],
  [launchSupportWebview, Type.SUPPORT_ENTRY_POINT_LAUNCHED],
  [activateInAppNotificationDialogAction, Type.NOTIFICATION_ROW_TAPPED],
  [setAirAlertAction, Type.AIR_ALERT_MODAL_SHOWN],
  [dismissAirAlertDialogAction, Type.AIR_ALERT_MODAL_CLICKED],
] as const;

const watched = new Set<string>([...Object.values(commands), ...deeds.map(([, type]) => type)].map(String));

const findDeed = (action: Action): Type | undefined =>
  runOrderCommandAction.match(action) ? commands[action.payload.type] : deeds.find(([deed]) => deed.match(action))?.[1];

/** The platform is told of each thing that staff did, once. */
export class EventWatch implements Watch {
  /** By type, how many more things were done than told. */
  private readonly owed = new Map<string, number>();
  private seconds = 0;

  constructor(
    private readonly platform: SoakPlatform,
    private readonly findings: Findings,
  ) {}

  onAction(action: Action, app: App) {
    const deed = findDeed(action);
    if (deed) {
      this.findings.cases.event += 1;
      this.owe(deed, 1);
    }
    if (requestEnqueueEventsAction.match(action)) {
      for (const { type } of action.payload.events) if (watched.has(type)) this.owe(type, -1);
    }
    if (sendEventBatchAsyncAction.success.match(action)) this.compareUpload(app);
  }

  tick() {
    this.seconds = this.owed.size > 0 ? this.seconds + 1 : 0;
    if (this.seconds <= LONGEST_SECONDS) return;
    for (const [type, count] of this.owed) {
      this.findings.add('event', `${type}: ${Math.abs(count)} too ${count > 0 ? 'few' : 'many'}`);
    }
    this.reset();
  }

  reset() {
    this.owed.clear();
    this.seconds = 0;
  }

  private owe(type: string, change: number) {
    const count = (this.owed.get(type) ?? 0) + change;
    if (count === 0) this.owed.delete(type);
    else this.owed.set(type, count);
  }

  private compareUpload({ getState }: App) {
    if (!selectIsUserLoggedIn(getState())) return;
    const batch = selectEventBatch(getState());
    const sent = JSON.stringify(batch);
    const events = this.platform.readEvents();
    const [before, arrived] = [events.slice(-2 * batch.length, -batch.length), events.slice(-batch.length)];
    // The platform may have forgotten the past since.
    if (batch.length === 0 || arrived.length < batch.length) return;
    if (JSON.stringify(arrived) !== sent) this.findings.add('event', `not the ${batch.length} that were sent arrived`);
    if (JSON.stringify(before) === sent) this.findings.add('event', `${batch.length} arrived twice`);
  }
}
