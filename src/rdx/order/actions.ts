import { createAction } from '@reduxjs/toolkit';
import type {
  ExtendedProviderOrderState,
  ProviderOrderState,
  ProviderRejectReason,
} from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrdersPerProvider } from '@/api/contract/records/polling';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { AudioName } from '@/foundation/sounds/AudioName';
import type {
  AnnouncePollingResponse,
  OrderAlertType,
  OrderClientMarks,
  OrderCommand,
  OrderFailureState,
  OrderId,
  OrderNumber,
  OrdersMap,
  PollingOrdersMap,
  RejectReasonData,
} from './types';

interface OfOrder {
  orderId: OrderId;
}

// Polling
export const startPollingIfPossibleAction = createAction('@order/START_POLLING_IF_POSSIBLE');
export const pollingNotPossibleAction = createAction<{
  conditions: { isLoggedIn: boolean; isProviderInfoAvailable: boolean; isShardingKeyAvailable: boolean };
}>('@order/POLLING_NOT_POSSIBLE');
export const startPollingAction = createAction('@order/START_POLLING');
export const stopPollingAction = createAction('@order/STOP_POLLING');
export const announcePollingResponse = createAction<AnnouncePollingResponse>('@order/ANNOUNCE_POLLING_RESPONSE');
/** Replaces the whole map. Currently only dispatched by tests. */
export const updatePollingMap = createAction<PollingOrdersMap>('@order/UPDATE_POLLING_MAP');
export const updatePollingMapFromAnnouncePollingResponse = createAction<{
  announcePollingResponse: AnnouncePollingResponse;
  pollingMap: PollingOrdersMap;
}>('@order/UPDATE_POLLING_MAP_FROM_ANNOUNCE_POLLING_RESPONSE');
export const removeOrderFromPolling = createAction<OrderNumber>('@order/REMOVE_ORDER_FROM_POLLING');
export const removeOrdersFromPolling = createAction<OrderNumber[]>('@order/REMOVE_ORDERS_FROM_POLLING');
export const lostPollingConnectionAction = createAction('@order/LOSE_CONNECTION_TO_POLLING_SERVER');
export const restoredPollingConnectionAction = createAction('@order/RESTORED_CONNECTION_TO_POLLING_SERVER');

// The orders themselves, their dismissal and their failures
export const requestOrderDismissalAction = createAction<OfOrder>('@order/REQUEST_ORDER_DISMISSAL');
/** Hides the order for as long as the polls list its number. */
export const dismissOrderAction = createAction<OfOrder>('@order/DISMISS_ORDER');
export const updateFailedOrdersMapAction = createAction<Record<OrderId, OrderFailureState>>(
  '@order/UPDATE_FAILED_ORDERS_MAP',
);
export const removeOrdersFromOrderMapAction = createAction<OrderId[]>('@order/REMOVE_ORDERS_FROM_ORDER_MAP');
export const announceEtaChangeForOrder = createAction<
  {
    orderId: OrderId;
    etaComputedAtOrderState: ProviderOrderState;
    expectedTimeWhenPreparationIsReadyInSeconds: number;
  }[]
>('@order/ANNOUNCE_ETA_CHANGE_FOR_ORDER');

interface FetchOrdersRequest {
  /** These are added to `ordersToFetch` in the store. The request is for all orders there. */
  ordersPerProvider: OrdersPerProvider;
  currentPollingOrdersMap?: PollingOrdersMap;
  fromPollingResponse?: AnnouncePollingResponse;
  /** Run the automatic commands of all these orders, not only of those with a new state. */
  shouldIgnoreNewStateCheckOnSuccess?: boolean;
  /** Map the stored records again, without a request to the platform. */
  isForMockTransition?: boolean;
}

interface FetchOrdersSuccess extends Pick<FetchOrdersRequest, 'shouldIgnoreNewStateCheckOnSuccess'> {
  ordersMap: OrdersMap;
  fromPollingResponse?: AnnouncePollingResponse;
  /** When the request was sent, by `performance.now()`. */
  requestedAt?: number;
  /** The orders that were fetched completely. The others stay in `ordersToFetch`. */
  fetchedOrderIds?: OrderNumber[];
  /** The requested orders that the response lacks. */
  missingOrderIds?: OrderNumber[];
}

export const fetchOrdersAsyncAction = createAsyncAction<
  FetchOrdersRequest,
  FetchOrdersSuccess,
  Pick<FetchOrdersRequest, 'ordersPerProvider'> & { error: unknown }
>('@order/GET_ORDER_DETAILS');

// Commands, and orders with pending commands
export const runOrderCommandAction = createAction<OrderCommand>('@order/RUN_ORDER_COMMAND');
/** Replaces the whole map. Currently never dispatched. */
export const updatePendingActions = createAction<Record<OrderId, number>>('@order/UPDATE_PENDING_ACTIONS');
export const setPendingOrderTransitionRequestFinished = createAction<OrderId>(
  '@order/SET_PENDING_ORDER_TRANSITION_REQUEST_FINISHED',
);
export const removeOrdersFromPendingActionsAction = createAction<OrderId[]>(
  '@order/REMOVE_ORDERS_FROM_PENDING_ACTIONS',
);

// Sorting, selection and focus
export const sortOrdersAction = createAction<{
  shouldSelectFirstIncomingOrder?: boolean;
  shouldSelectFirstMovedToPreparingOrder?: boolean;
  shouldSelectFirstFailedOrder?: boolean;
  isActionSourceOrderAlert?: boolean;
}>('@order/SORT_ORDERS');
export const updateOrdersMap = createAction<{
  /** Merged into the stored orders, whose other fields may have changed in the meantime. */
  marks: Record<OrderId, Partial<OrderClientMarks>>;
  shouldSelectFirstIncomingOrder?: boolean;
  orderIdToSelect?: string;
  isActionSourceOrderAlert?: boolean;
}>('@order/UPDATE_ORDERS_MAP');
export const selectFirstOrderAction = createAction<{ isActionSourceOrderAlert?: boolean }>('@order/SELECT_FIRST_ORDER');
export const selectOrderByIdAction = createAction<OrderId>('@order/SELECT_ORDER_BY_ID');

// Alerts and sounds. Timestamps are in milliseconds and corrected by the platform's clock (`TarvAdjustedDate`).
export const checkOrderAlertAction = createAction<{
  alertType: OrderAlertType;
  isAllowedToOverrideConflictingAlertType: boolean;
}>('@order/CHECK_ORDER_ALERT');
export const showOrderAlertAction = createAction<{ alertType: OrderAlertType; timestamp: number }>(
  '@order/SHOW_ORDER_ALERT',
);
export const hideOrderAlertAction = createAction<{
  alertType: OrderAlertType;
  timestamp: number;
  /** Staff closed it. */
  isManual?: boolean;
  isAutomatedWhenNotAcceptingOrders?: boolean;
  /** Also open the order that the alert was about. */
  shouldNavigate?: boolean;
}>('@order/HIDE_ORDER_ALERT');

// The actions that commands become
export const acceptOrderAction = createAction<OfOrder & { delayTimeInSeconds?: number }>('@order/ACCEPT_ORDER');
export const finishOrderPreparationAction = createAction<OfOrder>('@order/FINISH_ORDER_PREPARATION');
export const markOrderAsDeliveredAction = createAction<OfOrder>('@order/SET_ORDER_AS_DELIVERED');
export const markOrderAsPickedUpAction = createAction<OfOrder>('@order/SET_ORDER_AS_PICKED_UP');

export const playSoundAction = createAction<{ sound: AudioName; isTest?: boolean }>('@order/PLAY_SOUND');
export const stopSoundAction = createAction<AudioName>('@order/STOP_SOUND');

export const rejectOrderAction = createAction<
  OfOrder & { reason?: ProviderRejectReason; reasonData?: RejectReasonData }
>('@order/REJECT_ORDER');
export const startWaitingForPrepConfirmationAction = createAction<OfOrder & { isInstantParallelEscapeHatch?: boolean }>(
  '@order/START_WAITING_FOR_PREP_CONFIRMATION',
);
export const startOrderPreparationAction = createAction<
  OfOrder & { isInstantParallelEscapeHatch?: boolean; isMockScheduledOrderStateTransition?: boolean }
>('@order/START_ORDER_PREPARATION');

export const focusOrderAction = createAction<OfOrder>('@order/FOCUS_ORDER');

interface PrimaryButton extends OfOrder {
  /** The text of the button, translated. */
  actionName: string;
}
export const orderPrimaryActionButtonShowedAction = createAction<PrimaryButton>(
  '@order/ORDER_PRIMARY_ACTION_BUTTON_SHOWED',
);
export const orderPrimaryActionButtonPressedAction = createAction<PrimaryButton>(
  '@order/ORDER_PRIMARY_ACTION_BUTTON_PRESSED',
);

// Feedback on the cooking time
export const setOrderIsLateAction = createAction<OfOrder & { diffSeconds: number }>('@order/SET_ORDER_IS_LATE');
export const setOrderIsEarlyAction = createAction<OfOrder & { diffSeconds: number }>('@order/SET_ORDER_IS_EARLY');
export const hideOrderCookingTimeFeedbackOverlayAction = createAction(
  '@order/HIDE_ORDER_COOKING_TIME_FEEDBACK_OVERLAY',
);
export const muteOrderCookingTimeFeedbackOverlayAction = createAction<{
  muteTillTime?: number;
  isMutedTillOrderCount: boolean;
}>('@order/MUTE_ORDER_COOKING_TIME_FEEDBACK_OVERLAY');
export const updateCookingTimeFeedbackMuteSettingsAction = createAction(
  '@order/UPDATE_COOKING_TIME_FEEDBACK_MUTE_SETTINGS',
);
export const incrementCountCookingTimeFeedbackMuteSettingsAction = createAction(
  '@order/INCREMENT_COUNT_COOKING_TIME_FEEDBACK_MUTE_SETTINGS',
);
export const resetCookingTimeFeedbackMuteSettingsAction = createAction<{
  shouldResetOrders: boolean;
  shouldResetTime: boolean;
}>('@order/RESET_COOKING_TIME_FEEDBACK_MUTE_SETTINGS');

// The state assumed after a command, and commands that failed
export const setOptimisticOrderState = createAction<OfOrder & { state: ExtendedProviderOrderState }>(
  '@order/SET_OPTIMISTIC_ORDER_STATE',
);
export const removeOptimisticOrdersState = createAction<OrderId[]>('@order/REMOVE_OPTIMISTIC_ORDER_STATE');
/**
 * Announces that a command succeeded, for features that want to react to it; currently there are none. Despite its name it
 * changes nothing: `fetchOrdersAsyncAction` and `setOptimisticOrderState` are dispatched beside it.
 */
export const fetchOrderAndSetOptimisticState = createAction<
  OfOrder & {
    providerId: number;
    /** The state to which the command leads. The order's record may still have the old one. */
    fallbackOptimisticState: ExtendedProviderOrderState;
    /** The command was not sent to the platform. */
    isForMockTransition?: boolean;
  }
>('@order/FETCH_ORDER_AND_SET_OPTIMISTIC_STATE');
export const setOrderStateTransitionWithError = createAction<
  OfOrder & {
    isErrorVisible: boolean;
    failedOrderCommand?: OrderCommand;
    orderState?: ExtendedProviderOrderState;
    pollingOrderState?: ProviderOrderState;
  }
>('@order/SET_ORDER_STATE_TRANSITION_WITH_ERROR');
export const hideOrderStateTransitionErrorModal = createAction<OfOrder>(
  '@order/HIDE_ORDER_STATE_TRANSITION_ERROR_MODAL',
);
export const hideOrderStateTransitionError = createAction<OfOrder>('@order/HIDE_ORDER_STATE_TRANSITION_ERROR');
export const logOrderETAAction = createAction<
  OfOrder & {
    beforeStateChangeETA: {
      etaMinutes: number;
      state: ExtendedProviderOrderState | null;
      /** Seconds that staff added to the estimate; negative if they shortened it. */
      delayDiff?: number;
    } | null;
  }
>('@order/LOG_ORDER_ETA');

export const setActionRequiredAlertAction = createAction<{ alertType: OrderAlertType }>(
  '@order/SET_ACTION_REQUIRED_ALERT',
);
export const confirmMockScheduledOrderStartPreparationAction = createAction<OfOrder>(
  '@order/CONFIRM_MOCK_SCHEDULED_ORDER_START_PREPARATION',
);
/**
 * Stores the preparation time (in seconds) that was agreed when the order was accepted, until the polls have it. Automatic
 * receipts wait for this action (`printer/effects/automaticReceiptsEpic.ts`): without it, every receipt prints later.
 */
export const setClientStoredPreparationDurationAction = createAction<OfOrder & { preparationDuration: number }>(
  '@order/SET_CLIENT_STORED_PREPARATION_DURATION',
);
