import type {
  ExtendedProviderOrderState,
  ProviderActivityStatusForPolling,
  ProviderOrderState,
} from '@/api/contract/enums/DeliveryProviderAppService';
import { asWritten, type ValueOf } from '@/api/contract/enums/named';
import type { PollingOrder } from '@/api/contract/records/polling';
import type { OrderCommand } from './OrderCommand';
import type { OrdersMap } from './OrderInfo';
import type { OrderId, OrderNumber } from './orderIds';

/** Kinds of the full-screen order alert. */
export const OrderAlertType = asWritten('failedOrder', 'incomingOrder', 'scheduledOrder');
export type OrderAlertType = ValueOf<typeof OrderAlertType>;

export type OrderFailureState = 'rejected' | 'failed' | 'did_not_respond';

/** A command that failed, or whose effect the polls never showed. */
export interface OrderStateTransitionError {
  failedOrderCommand?: OrderCommand;
  /** The order's state when the error was noted. */
  forOrderState?: ExtendedProviderOrderState;
  /** The polled state then. */
  forPollingOrderState?: ProviderOrderState;
}

/** To be shown after an order was ready early or late; one of the two flags is set. */
export interface CookingTimeFeedbackInfo {
  isOrderEarly?: true;
  isOrderLate?: true;
  orderDiffSeconds: number;
  orderId: OrderId;
}

export interface CookingTimeFeedbackMuteSettings {
  muteTillTime?: number;
  isMutedTillOrderCount: boolean;
  /** Orders finished since; present only while they are counted. */
  ordersCount?: number;
}

/** An order whose record the app has asked for, or still has to ask for. */
export interface OrderToFetch {
  provider_id: number;
  /** Its automatic commands run when it comes, whether or not its state is new. */
  shouldIgnoreNewStateCheckOnSuccess: boolean;
}

/** The orders of a polling answer. */
export type PollingOrdersMap = Record<OrderNumber, PollingOrder>;

/** Each stands in one of the first three lists at most. */
export interface ChangedOrderIds {
  newIds: OrderNumber[];
  updatedIds: OrderNumber[];
  deliveredIds: OrderNumber[];
  /** New, delivered and updated ones, in this order. */
  allIds: OrderNumber[];
}

interface PolledOrders {
  ids: OrderNumber[];
  map: PollingOrdersMap;
}

/** One polling answer and what it changed. */
export interface AnnouncePollingResponse {
  providerAvailabilityStates: Record<number, ProviderActivityStatusForPolling>;
  criticalSettingsChangeTimestamp: number | null;
  /** The answer lists at least one order, so that times may have changed. */
  hasETAChanges: boolean;
  hasChangedOrders: boolean;
  hasNewOrders: boolean;
  changedOrderIds: ChangedOrderIds;
  /** The numbers of all orders in the answer as it came, dismissed and hidden ones included. */
  listedOrderIds: OrderNumber[];
  /** What was stored before this answer. */
  previous: PolledOrders;
  /** What the answer lists, without dismissed and hidden orders. */
  current: PolledOrders;
  /** When a busy or offline provider becomes active again, in seconds of the platform's clock. */
  scheduledStatusToActiveTimestampMap: Record<number, number | null>;
  currentServerTimestamp?: number;
  /** The open triggered actions of each provider. */
  triggers: Record<number, number[]>;
  timing: {
    localTimeBeforeRequestEpochSeconds: number;
    serverTimeFromResponseEpochSeconds?: number;
    requestDurationSeconds: number;
  };
}

/** Times are corrected milliseconds. */
export interface OrderSliceState {
  isPolling: boolean;
  isServerReachableViaPolling: boolean;
  visibleOrderAlertType?: OrderAlertType;
  visibleOrderAlertTimestamp?: number;
  /** The last incoming-order alert went away by itself, since the provider takes no orders. */
  isOrderAlertAutoDismissedWhenNotAcceptingOrders: boolean;
  /** When staff last closed an alert; 0 for never. */
  lastManualOrderAlertDismissalTimestamp: number;
  actionRequiredAlert?: OrderAlertType;
  ordersMap: OrdersMap;
  /** The state that polling has yet to confirm after a command. */
  optimisticOrdersState: Record<OrderId, ExtendedProviderOrderState>;
  orderStateTransitionErrors: Record<OrderId, OrderStateTransitionError>;
  showOrderStateTransitionErrorModal: Record<OrderId, true>;
  pollingOrdersMap: PollingOrdersMap;
  /** What no answer has brought yet. Lives as long as the polls list the order. */
  ordersToFetch: Record<OrderNumber, OrderToFetch>;
  failedOrdersMap: Record<OrderId, OrderFailureState>;
  /** Forgotten once the polls no longer list the number. */
  dismissedOrders: Record<OrderId, OrderNumber>;
  /** Commands in flight, counted; while there are any, the order takes no other. */
  pendingActions: Record<OrderId, number>;
  /** Orders whose buttons wait for the answer to a command. */
  pendingOrderTransitionRequests: Record<OrderId, 1>;
  cookingTimeFeedbackInfo: CookingTimeFeedbackInfo | null;
  cookingTimeFeedbackMuteSettings: CookingTimeFeedbackMuteSettings | null;
  isLastPlayedSoundTest: boolean;
}
