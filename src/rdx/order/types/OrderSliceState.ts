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

/** A command that failed, or whose new state the polls never showed. */
export interface OrderStateTransitionError {
  failedOrderCommand?: OrderCommand;
  /** The order's state before the command. */
  forOrderState?: ExtendedProviderOrderState;
  /** The polled state before the command. */
  forPollingOrderState?: ProviderOrderState;
}

/** Shown after an order was ready too early or too late. One of the two flags is set. */
export interface CookingTimeFeedbackInfo {
  isOrderEarly?: true;
  isOrderLate?: true;
  orderDiffSeconds: number;
  orderId: OrderId;
}

export interface CookingTimeFeedbackMuteSettings {
  muteTillTime?: number;
  isMutedTillOrderCount: boolean;
  /** The number of orders finished since then; undefined if they aren't counted. */
  ordersCount?: number;
}

/** An order that still has to be fetched. The request for it may already be in flight. */
export interface OrderToFetch {
  provider_id: number;
  /** Run its automatic commands once it is fetched, even if its state hasn't changed. */
  shouldIgnoreNewStateCheckOnSuccess: boolean;
}

/** The orders of a polling response. */
export type PollingOrdersMap = Record<OrderNumber, PollingOrder>;

/** An order is in at most one of the first three lists. */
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

/** A polling response, and what it changed. */
export interface AnnouncePollingResponse {
  providerAvailabilityStates: Record<number, ProviderActivityStatusForPolling>;
  criticalSettingsChangeTimestamp: number | null;
  /** The response lists at least one order, so preparation times may have changed. */
  hasETAChanges: boolean;
  hasChangedOrders: boolean;
  hasNewOrders: boolean;
  changedOrderIds: ChangedOrderIds;
  /** The numbers of all orders in the response, including dismissed and hidden ones. */
  listedOrderIds: OrderNumber[];
  /** The orders of the last response, as stored. */
  previous: PolledOrders;
  /** The orders of this response, without dismissed and hidden ones. */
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

/** Timestamps are in milliseconds and corrected by the platform's clock (`TarvAdjustedDate`). */
export interface OrderSliceState {
  isPolling: boolean;
  isServerReachableViaPolling: boolean;
  visibleOrderAlertType?: OrderAlertType;
  visibleOrderAlertTimestamp?: number;
  /** The last alert for a new order was hidden automatically, because the provider accepts no orders. */
  isOrderAlertAutoDismissedWhenNotAcceptingOrders: boolean;
  /** When staff last closed an alert; 0 if never. */
  lastManualOrderAlertDismissalTimestamp: number;
  actionRequiredAlert?: OrderAlertType;
  ordersMap: OrdersMap;
  /** The expected state after a command, until the polls confirm it. */
  optimisticOrdersState: Record<OrderId, ExtendedProviderOrderState>;
  orderStateTransitionErrors: Record<OrderId, OrderStateTransitionError>;
  showOrderStateTransitionErrorModal: Record<OrderId, true>;
  pollingOrdersMap: PollingOrdersMap;
  /** Orders stay here until a fetch brings them, or until the polls no longer list them. */
  ordersToFetch: Record<OrderNumber, OrderToFetch>;
  failedOrdersMap: Record<OrderId, OrderFailureState>;
  /** Removed once the polls no longer list the order number. */
  dismissedOrders: Record<OrderId, OrderNumber>;
  /** The number of commands in flight. While there are any, the order accepts no other. */
  pendingActions: Record<OrderId, number>;
  /** Orders whose buttons are disabled until the order shows the effect of the last command. */
  pendingOrderTransitionRequests: Record<OrderId, 1>;
  cookingTimeFeedbackInfo: CookingTimeFeedbackInfo | null;
  cookingTimeFeedbackMuteSettings: CookingTimeFeedbackMuteSettings | null;
  isLastPlayedSoundTest: boolean;
}
