/*
 * Assembles one service from five groups of operations, each an entry with its path, fields and
 * reply. The group decides how the client treats a request: those of history, facts and notices
 * can wait, while those of orders and account are not held back, and a few polls and start-up
 * reads are urgent. Small field sets are spread into the operations, so an id has the same schema
 * wherever it is sent. A key is also the name of the client's method, so renaming one changes the
 * callers but not the path.
 */
import { canWait, jwt, urgent } from '../endpoint';
import {
  NotificationSettingPermissionLevel,
  ProviderRejectReason,
  ReasonsForInactiveRequestVersion,
} from '../enums/DeliveryProviderAppService';
import { featureFlags } from '../records/flags';
import { apiPastOrder, courierRating, orderHistoryPages } from '../records/history';
import { menuItemCounts } from '../records/menu';
import {
  notificationsPage,
  notificationsSettings,
  providerMessages,
  triggeredAction,
  unreadSupportCases,
} from '../records/notifications';
import { apiOrderDetails, cookingDurations, finishedPreparation } from '../records/order';
import { ordersPerProvider, pollingResponse } from '../records/polling';
import { inactiveChangeReasons, providerInfo, providerInfos, providerProfile } from '../records/provider';
import {
  anyObject,
  bool,
  enumOf,
  int,
  intFrom,
  list,
  oneOf,
  optional,
  orNull,
  record,
  required,
  requiredList,
  text,
} from '../schema';

/**
 * Starts at 1, so 0 is no way to say "no delay". The fields that use it are optional and are left
 * out instead.
 */
const seconds = intFrom(1);
const provider = { provider_id: int };
/**
 * Has no city. Operations that also need `city_id` take `orderInCity`, so adding the city here
 * would change the queries of the two GET requests below.
 */
const order = { order_id: int, provider_id: int };
const orderInCity = { ...order, city_id: int };
/**
 * Only the inner id is optional, not the metadata around it. An order without an item group still
 * sends `{ order_state_change_metadata: {} }`.
 */
const itemGroup = { order_state_change_metadata: record({ item_group_id: optional(int) }) };
const escapeRequest = { is_instant_parallel_escape_request: optional(bool) };
/** All feature flags of the client. The platform only records them. */
const activeFlags = { active_feature_flags: anyObject };

/**
 * A narrower form of the fields of `updateMenuItemAvailability`: a rejection can only mark an item
 * as out of stock and must schedule its return. The provider is missing because the rejection
 * around it already names one.
 */
const soldOutItem = record({
  menu_item_id: int,
  to_status: oneOf('out_of_stock'),
  should_schedule_in_stock_transition: oneOf(true),
});

/**
 * Only the poll is urgent here. The client repeats urgent requests in parallel, so marking an
 * operation that changes an order could make the same change arrive twice. Most changes return no
 * data; `finishPreparation2` is the exception.
 */
const orders = {
  acceptOrder2: jwt.post('/deliveryProvider/acceptOrder2', {
    ...orderInCity,
    delay_time_seconds: optional(seconds),
    ...activeFlags,
    ...itemGroup,
  }),
  confirmCashPayment2: jwt.post('/deliveryProvider/confirmCashPayment2', orderInCity),
  confirmPreparing2: jwt.post('/deliveryProvider/confirmPreparing2', { ...orderInCity, ...escapeRequest }),
  finishPreparation2: jwt.post(
    '/deliveryProvider/finishPreparation2',
    { ...orderInCity, ...itemGroup },
    finishedPreparation,
  ),
  getAllowedCookingDurations2: jwt.post(
    '/deliveryProvider/getAllowedCookingDurations2',
    { ...order, can_provider_decrease_cooking_duration: bool },
    cookingDurations,
  ),
  getOrdersByIdsForProviders: jwt.post(
    '/deliveryProvider/getOrdersByIdsForProviders',
    { requests_per_provider: ordersPerProvider },
    record({ orders: requiredList(apiOrderDetails) }),
  ),
  /** For group accounts; accounts with one provider use `polling` of `deliveryPolling`. */
  pollForProviders: urgent(
    jwt.post('/deliveryProvider/pollForProviders', { requests_per_provider: ordersPerProvider }, pollingResponse),
  ),
  rejectCashPayment2: jwt.post('/deliveryProvider/rejectCashPayment2', orderInCity),
  rejectOrder2: jwt.post('/deliveryProvider/rejectOrder2', {
    ...orderInCity,
    reason: enumOf(ProviderRejectReason),
    reason_data: optional(record({ out_of_stock_requests: optional(list(soldOutItem)) })),
    ...activeFlags,
    ...itemGroup,
  }),
  // These two change the order although they are GET requests.
  setOrderAsDelivered2: jwt.get('/deliveryProvider/setOrderAsDelivered2', order),
  setOrderAsPickedUp2: jwt.get('/deliveryProvider/setOrderAsPickedUp2', order),
  startWaitingForPrepConfirmation: jwt.post('/deliveryProvider/startWaitingForPrepConfirmation', {
    ...orderInCity,
    ...escapeRequest,
  }),
};

/**
 * The two reads name their time range differently, `start` and `end` against `start_ts` and
 * `end_ts`, so their fields can't be shared. `orders` is required in the details, so a reply
 * without it is rejected instead of passing for an empty history.
 */
const history = {
  getOrderHistoryDetails2: jwt.get(
    '/deliveryProvider/getOrderHistoryDetails2',
    { ...provider, start: int, end: int },
    record({ orders: required(list(apiPastOrder)) }),
  ),
  getOrderHistoryPages2: jwt.get(
    '/deliveryProvider/getOrderHistoryPages2',
    { page_size: intFrom(1), ...provider, start_ts: int, end_ts: int, limit: intFrom(1) },
    orderHistoryPages,
  ),
  rateCourier: jwt.post('/deliveryProvider/rateCourier', { ...order, courier_id: int, rating: courierRating }),
};

/**
 * Without a reason of their own, staff send `custom_reason: null`; the member itself is not left
 * out. The survey as a whole is optional in `setInactive2`.
 */
const exitSurvey = record({ exit_reasons_list: list(text), custom_reason: orNull(text) });

/**
 * `getProviderMenuItemCountsByStatus` is a GET without fields, so its method takes the request
 * options as first argument. The other methods here take their fields first.
 */
const facts = {
  getChangeReasonsToInactive: jwt.post(
    '/deliveryProvider/getChangeReasonsToInactive',
    { version: oneOf(ReasonsForInactiveRequestVersion.v2), locale: text },
    inactiveChangeReasons,
  ),
  getProviderMenuItemCountsByStatus: jwt.get('/deliveryProvider/getProviderMenuItemCountsByStatus', {}, menuItemCounts),
  /** Before the sign-in, the first key is sent, and the platform ignores the token. */
  targetGetDeliveryProviderAppParameters: jwt.get(
    '/target/getDeliveryProviderAppParameters',
    { event_key: oneOf('delivery_provider_flags_without_auth', 'delivery_provider_flags_with_auth'), city_id: int },
    record({ parameters: required(featureFlags) }),
  ),
  updateDeviceInfo2: jwt.post('/deliveryProvider/updateDeviceInfo2', { device_token: text }),
};

/**
 * Both urgent operations only read, so repeating them changes nothing. The position of the options
 * depends on method and fields: `getProfileInfo2(options)`, but `appInstalled({}, options)`,
 * because a POST takes fields even when it has none. `should_skip_cache` travels in a query and is
 * 0 or 1, not a boolean.
 */
const account = {
  /** No client calls it. */
  appInstalled: jwt.post('/deliveryProvider/appInstalled', {}),
  getProfileInfo2: urgent(jwt.get('/deliveryProvider/getProfileInfo2', {}, providerProfile)),
  /** No client calls it. */
  getProviderInfo2: jwt.get('/deliveryProvider/getProviderInfo2', {}, providerInfo),
  getProvidersInfo: urgent(
    jwt.get('/deliveryProvider/getProvidersInfo', { should_skip_cache: oneOf(0, 1) }, providerInfos),
  ),
  haltOperations: jwt.post('/deliveryProvider/haltOperations', provider),
  setBusy: jwt.post('/deliveryProvider/setBusy', {
    ...provider,
    provider_status_transition_to_active_after_seconds: optional(seconds),
    triggered_action_id: optional(int),
  }),
  setInactive2: jwt.post('/deliveryProvider/setInactive2', {
    ...provider,
    provider_status_transition_to_active_after_seconds: optional(seconds),
    provider_app_inactive_reason: optional(text),
    provider_exit_survey: optional(exitSurvey),
  }),
  setProfileInfo2: jwt.post('/deliveryProvider/setProfileInfo2', { locale: text }),
  startWorking2: jwt.post('/deliveryProvider/startWorking2', provider),
};

/**
 * Here the list is required. `getNotifications` declares its own optional one, so it can also be
 * called without naming providers.
 */
const providerIds = { provider_ids: list(int) };

/**
 * `limit` starts at 1 but `offset` at 0, so `{ limit: 20, offset: 0 }` is a valid first request.
 * The language is called `language` in `getNotifications` but `locale` in
 * `getTriggeredActionDetails`.
 */
const notices = {
  getNotifications: jwt.post(
    '/deliveryProvider/getNotifications',
    { language: text, provider_ids: optional(list(int)), limit: intFrom(1), offset: intFrom(0) },
    notificationsPage,
  ),
  getNotificationsSettings: jwt.post('/deliveryProvider/getNotificationsSettings', providerIds, notificationsSettings),
  getNotificationsSummary: jwt.post(
    '/deliveryProvider/getNotificationsSummary',
    providerIds,
    record({ has_unread_notifications: required(bool) }),
  ),
  getProviderMessages: jwt.get('/deliveryProvider/getProviderMessages', {}, providerMessages),
  getTriggeredActionDetails: jwt.post(
    '/deliveryProvider/getTriggeredActionDetails',
    { action_id: int, ...provider, locale: text },
    triggeredAction,
  ),
  getUnreadSupportCaseCounts: jwt.post('/deliveryProvider/getUnreadSupportCaseCounts', providerIds, unreadSupportCases),
  markNotificationRead: jwt.post('/deliveryProvider/markNotificationRead', { notification_id: int, ...provider }),
  notifyTriggeredActionResponse: jwt.post('/deliveryProvider/notifyTriggeredActionResponse', {
    action_id: int,
    ...provider,
    action_taken: oneOf('accepted', 'declined'),
  }),
  setNotificationsSetting: jwt.post('/deliveryProvider/setNotificationsSetting', {
    notification_type: text,
    ...provider,
    permission_level: enumOf(NotificationSettingPermissionLevel),
  }),
  setProviderMessageAsDelivered: jwt.post('/deliveryProvider/setProviderMessageAsDelivered', { message_id: int }),
};

/**
 * Later spreads win, so a key used in two groups would silently lose the earlier operation. Moving
 * an operation between groups changes whether it can wait.
 */
export const deliveryProviderApp = { ...orders, ...account, ...canWait({ ...history, ...facts, ...notices }) };
