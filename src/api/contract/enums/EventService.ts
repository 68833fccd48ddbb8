import { inCapitals, type ValueOf } from './named';

type OfApp<Name extends string> = `delivery_provider_restaurant_app_${Name}`;
type EventTypes<Name extends string> = { readonly [N in Name as Uppercase<N>]: OfApp<N> };

const ofApp = <const Name extends string>(...names: Name[]) =>
  Object.fromEntries(
    names.map((name) => [name.toUpperCase(), `delivery_provider_restaurant_app_${name}`]),
  ) as EventTypes<Name>;

/** All events that the event service accepts. This app doesn't send all of them. */
export const DeliveryProviderRestaurantAppEventType = {
  ...ofApp(
    'account_recovery_already_have_pin_tapped',
    'account_recovery_dont_know_password_tapped',
    'account_recovery_logged_in_via_pin',
    'activity_status_button_tapped',
    'activity_status_changed',
    'busy_mode_description_tapped',
    'busy_mode_option_tapped',
    'did_not_respond_order_dismissed',
    'did_not_respond_order_help_requested',
    'did_not_respond_order_row_tapped',
    'menu_item_availability_opened',
    'menu_item_availability_updated',
    'menu_item_tapped',
    'menu_search_opened',
    'menu_search_results_shown',
    'menu_search_submitted',
    'new_order_accepted',
    'new_order_accepted_with_cooking_time_adjustment',
    'new_order_count_tapped',
    'new_order_overlay_shown',
    'new_order_overlay_tapped',
    'new_order_received',
    'new_order_rejection_requested',
    'new_order_row_tapped',
    'order_history_opened',
    'receipt_auto_printing_enabled',
    'restaurant_app_closed',
    'restaurant_app_opened',
    'show_sold_out_and_hidden_items_tapped',
    'support_entry_point_launched',
    'support_push_received',
    'support_push_tapped',
    'halt_operations_button_tapped',
    'halt_operations_applied',
    'notification_bell_tapped',
    'notification_row_tapped',
    'notification_dialog_cta_tapped',
    'notification_push_received',
    'show_phone_number_button_tapped',
    'air_alert_modal_shown',
    'air_alert_modal_clicked',
  ),
  ETA_SHOWN_TO_PROVIDER_FOR_ORDER: 'delivery_provider_restaurant_eta_shown_to_provider_for_order',
  ETA_INITIALLY_SHOWN_TO_PROVIDER_FOR_SCHEDULED_ORDER:
    'delivery_provider_restaurant_eta_initially_shown_to_provider_for_scheduled_order',
  EXIT_SURVEY: 'delivery_provider_restaurant_app_exit_survey_on_app',
} as const;
export type DeliveryProviderRestaurantAppEventType = ValueOf<typeof DeliveryProviderRestaurantAppEventType>;

export const RestaurantAppEntityType = inCapitals('provider', 'group_account');
export type RestaurantAppEntityType = ValueOf<typeof RestaurantAppEntityType>;
