import { bool, type Infer, int, num, optional, record, text } from '../schema';

/** Any of these can be missing. The client then keeps its own value. */
const sentryConfig = record({
  is_enabled: optional(bool),
  dsn: optional(text),
  sample_rate: optional(num),
  traces_sample_rate: optional(num),
  auto_session_tracking: optional(bool),
  max_breadcrumbs: optional(int),
  max_value_length: optional(int),
  normalize_breadth: optional(int),
  normalize_max_breadth: optional(int),
});

export const featureFlags = record({
  blob_registry_flush_threshold: optional(int),
  disable_eta_yellow_warning_color: optional(bool),
  disable_going_inactive_from_app: optional(bool),
  disable_order_list_log: optional(bool),
  enable_air_alert_check_on_inactive: optional(bool),
  enable_developers_settings: optional(bool),
  enable_emergency_mode_switch: optional(bool),
  enable_file_logger: optional(bool),
  enable_in_app_notifications_v1_5: optional(bool),
  enable_incident_response_ux: optional(bool),
  enable_incoming_orders_alert_with_countdown: optional(bool),
  enable_kill_on_swipe: optional(bool),
  enable_missed_order_tracing: optional(bool),
  enable_new_notification_flow_permissions: optional(bool),
  enable_pending_actions_cleanup: optional(bool),
  enable_time_correction: optional(bool),
  enable_touch_tracing: optional(bool),
  include_service_receipt_label_on_printed_receipt: optional(bool),
  ota_updates_age_force_update_ms: optional(int),
  ota_updates_check_interval_ms: optional(int),
  sentry_config: optional(sentryConfig),
  touch_spam_report_threshold_event_count: optional(int),
  touch_spam_report_threshold_window_size_seconds: optional(int),
  use_new_order_sound_v3: optional(bool),
});
export type FeatureFlags = Infer<typeof featureFlags>;
