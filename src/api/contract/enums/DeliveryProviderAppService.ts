/*
 * Pairs each list of values with a type of the same name, so one import serves both comparisons
 * and declarations. The endpoints build request fields from some of these lists, so adding a value
 * there also widens what callers may send. Several lists share values or differ in just one, and a
 * string such as `rejected` doesn't tell which list it belongs to. Compare a value with the list
 * of its own field, and don't merge lists that look alike.
 */
import { asWritten, inCapitals, type ValueOf } from './named';

// The enumerations of the provider app's service. The values are those that are sent, in the platform's order.

export const AutomaticStateTransitionConditionType = inCapitals(
  'based_on_previous_transition_time',
  'auto_optimised',
  'auto_optimised_courier_first',
  'instant',
);
export type AutomaticStateTransitionConditionType = ValueOf<typeof AutomaticStateTransitionConditionType>;

/**
 * Shares `delivered`, `rejected` and `failed` with `CourierOrderState`, where they describe the
 * courier's side, so the two can differ for one order.
 */
export const ClientOrderState = inCapitals(
  'waiting_acceptance',
  'waiting_starting_preparation',
  'waiting_preparation',
  'waiting_delivery',
  'ready_for_pickup',
  'delivered',
  'rejected',
  'failed',
);
export type ClientOrderState = ValueOf<typeof ClientOrderState>;

/**
 * Keeps `did_not_respond` apart from `rejected`, so a check for refusals alone misses couriers who
 * stayed silent.
 */
export const CourierOrderState = inCapitals(
  'waiting_confirmation',
  'failed',
  'did_not_respond',
  'rejected',
  'accepted',
  'arrived_to_provider',
  'picked_up',
  'arrived_to_client',
  'delivered',
);
export type CourierOrderState = ValueOf<typeof CourierOrderState>;

export const DeliveryDispatchType = inCapitals('instant', 'deferred', 'scheduled');
export type DeliveryDispatchType = ValueOf<typeof DeliveryDispatchType>;

/**
 * `takeaway` is also a value of `DeliveryType`, but the other values differ, so neither list can
 * stand in for the other.
 */
export const DeliveryOrderType = inCapitals('regular', 'takeaway', 'dispatch_first', 'parallel');
export type DeliveryOrderType = ValueOf<typeof DeliveryOrderType>;

export const DeliveryType = inCapitals('dine_in', 'dine_out', 'own_delivery', 'platform', 'robot', 'takeaway');
export type DeliveryType = ValueOf<typeof DeliveryType>;

/**
 * `ARCHIVED` is written out because its value, `deleted`, can't be derived from its name. A
 * comparison with the string `archived` would never match.
 */
export const DeprecatedProviderStatus = {
  ...inCapitals('active', 'hidden', 'onboarding', 'inactive'),
  ARCHIVED: 'deleted',
} as const;
export type DeprecatedProviderStatus = ValueOf<typeof DeprecatedProviderStatus>;

/**
 * Has the ten values of `ProviderOrderState` and `delivered` as well. A `ProviderOrderState`
 * therefore fits here, but not the other way round.
 */
export const ExtendedProviderOrderState = inCapitals(
  'dispatch_first_init',
  'waiting_confirmation',
  'accepted',
  'waiting_preparing_confirmation',
  'preparing',
  'did_not_respond',
  'rejected',
  'failed',
  'waiting_pickup',
  'picked_up',
  'delivered',
);
export type ExtendedProviderOrderState = ValueOf<typeof ExtendedProviderOrderState>;

export const ItemGroupState = inCapitals('waiting_acceptance', 'in_progress', 'finished', 'failed', 'rejected');
export type ItemGroupState = ValueOf<typeof ItemGroupState>;

export const ManualStateTransitionConditionType = inCapitals('by_actor', 'by_app_after_notification', 'by_other_actor');
export type ManualStateTransitionConditionType = ValueOf<typeof ManualStateTransitionConditionType>;

export const MessageType = inCapitals('prompt');
export type MessageType = ValueOf<typeof MessageType>;

export const NegativeRatingReason = inCapitals(
  'rude_behaviour',
  'missing_delivery_bag',
  'arrived_too_late',
  'arrived_too_early',
  'took_wrong_order',
  'took_partial_order',
  'wrong_vehicle_type',
);
export type NegativeRatingReason = ValueOf<typeof NegativeRatingReason>;

/**
 * Written in capitals because `setNotificationsSetting` sends these strings as they stand.
 */
export const NotificationSettingPermissionLevel = asWritten('ALLOWED', 'NOT_ALLOWED');
export type NotificationSettingPermissionLevel = ValueOf<typeof NotificationSettingPermissionLevel>;

export const NotificationType = asWritten('ORDER_DEDUCTION');
export type NotificationType = ValueOf<typeof NotificationType>;

/**
 * Has three values, so it can't be treated as a boolean: a test for "not `is_applicable`" also
 * catches flows that apply but aren't available.
 */
export const OrderFlowSettingsApplicability = inCapitals(
  'is_applicable',
  'is_not_applicable',
  'is_applicable_but_not_available',
);
export type OrderFlowSettingsApplicability = ValueOf<typeof OrderFlowSettingsApplicability>;

/**
 * Besides the reasons for known types, two values cover an unknown order type and an unknown
 * delivery type.
 */
export const OrderFlowSettingsNotApplicableReason = inCapitals(
  'not_applicable_for_dine_in',
  'not_applicable_for_dine_out',
  'not_applicable_for_own_delivery',
  'not_applicable_for_takeaway',
  'deprecated_takeaway_flow',
  'deprecated_dispatch_first_flow',
  'deprecated_regular_flow',
  'config_not_found_parallel_platform',
  'unknown_order_type',
  'unknown_delivery_type',
);
export type OrderFlowSettingsNotApplicableReason = ValueOf<typeof OrderFlowSettingsNotApplicableReason>;

export const OrderHistoryBrowsing = inCapitals('asc', 'desc');
export type OrderHistoryBrowsing = ValueOf<typeof OrderHistoryBrowsing>;

export const OrderPaymentAction = inCapitals('pickup', 'drop_off');
export type OrderPaymentAction = ValueOf<typeof OrderPaymentAction>;

export const OrderPaymentMethod = inCapitals('cash', 'cashless');
export type OrderPaymentMethod = ValueOf<typeof OrderPaymentMethod>;

export const OrderPaymentState = inCapitals('not_started', 'in_progress', 'finished', 'failed');
export type OrderPaymentState = ValueOf<typeof OrderPaymentState>;

export const OrderTag = inCapitals('medical');
export type OrderTag = ValueOf<typeof OrderTag>;

export const PriceModifierType = inCapitals('campaign', 'provider');
export type PriceModifierType = ValueOf<typeof PriceModifierType>;

/**
 * Lacks the `hybrid` of `ProviderSupportedDeliveryType`: a provider may support both ways, but the
 * active one is either `platform` or `own_delivery`.
 */
export const ProviderActiveDeliveryType = inCapitals('platform', 'own_delivery');
export type ProviderActiveDeliveryType = ValueOf<typeof ProviderActiveDeliveryType>;

/**
 * Differs from `ProviderAvailabilityStateForPolling` only by `busy`, so code that handles the
 * availability alone can't tell a busy provider.
 */
export const ProviderActivityStatusForPolling = inCapitals('active', 'busy', 'hidden', 'onboarding', 'inactive');
export type ProviderActivityStatusForPolling = ValueOf<typeof ProviderActivityStatusForPolling>;

export const ProviderAppInputEvaluation = inCapitals('recommended', 'not_recommended');
export type ProviderAppInputEvaluation = ValueOf<typeof ProviderAppInputEvaluation>;

/**
 * These values start with a capital, unlike most lists here, and comparisons have to keep that.
 */
export const ProviderAppTabType = asWritten('Incoming', 'Cooking', 'Accepted', 'Delivery');
export type ProviderAppTabType = ValueOf<typeof ProviderAppTabType>;

export const ProviderAppUsageMode = inCapitals('full', 'limited');
export type ProviderAppUsageMode = ValueOf<typeof ProviderAppUsageMode>;

export const ProviderAvailabilityStateForPolling = inCapitals('active', 'hidden', 'onboarding', 'inactive');
export type ProviderAvailabilityStateForPolling = ValueOf<typeof ProviderAvailabilityStateForPolling>;

/**
 * The spelling is mixed: `Hot Dog` has a space, `BeerMug` has none. Tidying a value would stop it
 * from matching, and names with a space need brackets, as in `ProviderIcon['Hot Dog']`.
 */
export const ProviderIcon = asWritten(
  'Avocado',
  'BeerMug',
  'Burrito',
  'Car',
  'Cherries',
  'Chicken',
  'Cocktail Glass',
  'Croissant',
  'Cut of Meat',
  'Dumpling',
  'ForkAndKnifeWithPlate',
  'GreenApple',
  'GreenSalad',
  'Hamburger',
  'Hot Beverage',
  'Hot Dog',
  'Hot Pepper',
  'Mushroom',
  'Noodles',
  'Pasta',
  'Pizza',
  'Popcorn',
  'RedApple',
  'Seafood',
  'Shortcake',
  'Skewered',
  'SoftIceCream',
  'Sushi',
  'Taco',
  'Tomato',
  'Watermelon',
  'Wine',
);
export type ProviderIcon = ValueOf<typeof ProviderIcon>;

export const ProviderOrderState = inCapitals(
  'dispatch_first_init',
  'waiting_confirmation',
  'accepted',
  'waiting_preparing_confirmation',
  'preparing',
  'did_not_respond',
  'rejected',
  'failed',
  'waiting_pickup',
  'picked_up',
);
export type ProviderOrderState = ValueOf<typeof ProviderOrderState>;

/**
 * The reason that `rejectOrder2` sends. The sold-out items go separately in its optional
 * `reason_data`, and the field schema doesn't tie them to `items_out_of_stock`, so the caller has
 * to keep both in step.
 */
export const ProviderRejectReason = inCapitals(
  'do_not_wish_to_serve_this_client',
  'too_many_orders',
  'items_out_of_stock',
  'other',
  'device_issue',
  'closed',
  'did_not_respond',
);
export type ProviderRejectReason = ValueOf<typeof ProviderRejectReason>;

export const ProviderSupportedDeliveryType = inCapitals('platform', 'own_delivery', 'hybrid');
export type ProviderSupportedDeliveryType = ValueOf<typeof ProviderSupportedDeliveryType>;

export const RatingType = inCapitals('positive', 'negative');
export type RatingType = ValueOf<typeof RatingType>;

/**
 * `getChangeReasonsToInactive` accepts only `v2`, although the type also includes `v1`.
 */
export const ReasonsForInactiveRequestVersion = asWritten('v1', 'v2');
export type ReasonsForInactiveRequestVersion = ValueOf<typeof ReasonsForInactiveRequestVersion>;

export const StateTransitionType = inCapitals('automatic', 'manual');
export type StateTransitionType = ValueOf<typeof StateTransitionType>;

/**
 * Only `busy` occurs, which fits the requests: `setBusy` can carry a `triggered_action_id`,
 * `setInactive2` can't.
 */
export const TriggeredActionAssociatedProviderStatus = inCapitals('busy');
export type TriggeredActionAssociatedProviderStatus = ValueOf<typeof TriggeredActionAssociatedProviderStatus>;

export const TriggeredActionTypeForApp = asWritten('STATUS_SUGGESTION', 'MESSAGE');
export type TriggeredActionTypeForApp = ValueOf<typeof TriggeredActionTypeForApp>;

/**
 * `unknown` is a value of its own, so code that handles only `full` and `partial` leaves a case
 * open.
 */
export const UserRefundType = inCapitals('full', 'partial', 'unknown');
export type UserRefundType = ValueOf<typeof UserRefundType>;
