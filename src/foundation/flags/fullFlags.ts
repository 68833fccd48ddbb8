/**
 * Declares each flag once and derives everything else from that table: the record type, the
 * defaults, and the names, type and picker of the cached flags. A new entry therefore needs no
 * change further down. The kind of a default also matters at run time, since the service drops
 * platform values whose type differs from it.
 */
const HOUR_IN_MS = 3_600_000;

/** All flags that the platform can set, with their defaults. Those with `shouldCache` are stored for the next start. */
export const fullFlags = {
  enable_developers_settings: { defaultValue: false },
  blob_registry_flush_threshold: { defaultValue: undefined as number | undefined },
  enable_touch_tracing: { defaultValue: false },
  touch_spam_report_threshold_event_count: { defaultValue: 5 },
  touch_spam_report_threshold_window_size_seconds: { defaultValue: 3 },
  enable_missed_order_tracing: { defaultValue: false },
  disable_going_inactive_from_app: { defaultValue: false },
  enable_incident_response_ux: { defaultValue: false },
  enable_emergency_mode_switch: { defaultValue: false },
  enable_in_app_notifications_v1_5: { defaultValue: false },
  disable_eta_yellow_warning_color: { defaultValue: false },
  include_service_receipt_label_on_printed_receipt: { defaultValue: false },
  enable_kill_on_swipe: { defaultValue: true },
  enable_time_correction: { defaultValue: true },
  enable_file_logger: { defaultValue: true },
  ota_updates_check_interval_ms: { defaultValue: HOUR_IN_MS },
  ota_updates_age_force_update_ms: { defaultValue: 12 * HOUR_IN_MS },
  sentry_config: {
    defaultValue: {
      is_enabled: true,
      /** When empty, the DSN of the build is used. */
      dsn: '',
      sample_rate: 0.1,
      traces_sample_rate: 0,
      auto_session_tracking: false,
      max_breadcrumbs: 100,
      max_value_length: 250,
      /** Despite its name, this sets the depth. */
      normalize_breadth: 3,
      normalize_max_breadth: 1000,
    },
    shouldCache: true,
  },
  disable_order_list_log: { defaultValue: false },
  enable_pending_actions_cleanup: { defaultValue: false },
  enable_air_alert_check_on_inactive: { defaultValue: false },
  use_new_order_sound_v3: { defaultValue: false },
  enable_new_notification_flow_permissions: { defaultValue: false, shouldCache: true },
  enable_incoming_orders_alert_with_countdown: { defaultValue: false },
} satisfies Record<string, { defaultValue: unknown; shouldCache?: true }>;

type FullFlags = typeof fullFlags;

export type FlagRecord = { [Name in keyof FullFlags]: FullFlags[Name]['defaultValue'] };

/**
 * Flags that aren't cached map to `never`, which vanishes from the union, leaving `sentry_config`
 * and `enable_new_notification_flow_permissions`. This works because `satisfies` keeps
 * `shouldCache` as the literal `true`; a type annotation on the table would lose which flags have
 * it.
 */
export type CachedFlagName = {
  [Name in keyof FullFlags]: FullFlags[Name] extends { shouldCache: true } ? Name : never;
}[keyof FullFlags];

export type CachedFlags = Pick<FlagRecord, CachedFlagName>;

const entries = Object.entries(fullFlags);

/**
 * A flag whose default is `undefined` still gets a key here, so the record lists all 24 names. The
 * cast restores the names that `Object.fromEntries` loses.
 */
export const defaultFlags = Object.fromEntries(
  entries.map(([name, { defaultValue }]) => [name, defaultValue]),
) as FlagRecord;

/**
 * Tests for the key, not its value; `satisfies` rejects `shouldCache: false`, so this agrees with
 * `CachedFlagName`.
 */
const cachedFlagNames = entries.filter(([, flag]) => 'shouldCache' in flag).map(([name]) => name) as CachedFlagName[];

export const pickCachedFlags = (flags: FlagRecord) =>
  Object.fromEntries(cachedFlagNames.map((name) => [name, flags[name]])) as CachedFlags;

/**
 * Has to follow `cachedFlagNames`, which the picker reads when called.
 */
export const defaultCachedFlags = pickCachedFlags(defaultFlags);
