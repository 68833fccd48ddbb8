import type { ExtendedProviderOrderState, ProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrderCommand } from './OrderCommand';
import type { OrdersMap } from './OrderInfo';
import type { OrderId, OrderNumber } from './orderIds';
import type { PollingOrdersMap } from './polling';
import type { OrderAlertType } from './vocabulary';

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
export interface OwedOrder {
  provider_id: number;
  /** Its automatic commands run when it comes, whether or not its state is new. */
  shouldIgnoreNewStateCheckOnSuccess: boolean;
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
  owedOrders: Record<OrderNumber, OwedOrder>;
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
