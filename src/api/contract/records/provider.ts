import {
  AutomaticStateTransitionConditionType,
  ManualStateTransitionConditionType,
  ProviderActiveDeliveryType,
  ProviderActivityStatusForPolling,
  ProviderAppTabType,
  ProviderAppUsageMode,
  ProviderIcon,
  ProviderSupportedDeliveryType,
} from '../enums/DeliveryProviderAppService';
import {
  allOrNothing,
  bool,
  dictionary,
  enumOf,
  type Infer,
  int,
  intFrom,
  invalid,
  list,
  map,
  minutesOfDay,
  optional,
  orNull,
  record,
  required,
  seconds,
  text,
  undefinedIfMissing,
  withFallback,
} from '../schema';
import { localisedText } from './shared';

export const providerProfile = record({
  /** Never 0. */
  city_id: undefinedIfMissing(intFrom(1)),
  username: text,
  locale: orNull(text),
  price_format_setting: orNull(text),
});
export type ProviderProfile = Infer<typeof providerProfile>;

const workingHours = record({
  start_at_minutes_from_midnight: minutesOfDay,
  stop_at_minutes_from_midnight: minutesOfDay,
});
export type WorkingHours = Infer<typeof workingHours>;

const conditionType = enumOf({ ...AutomaticStateTransitionConditionType, ...ManualStateTransitionConditionType });

const providerSettings = record({
  /** By order state: who ends this state. */
  order_flow_settings: dictionary(record({ condition_type: conditionType })),
  active_delivery_type: withFallback(enumOf(ProviderActiveDeliveryType), 'platform'),
  supported_delivery_types: list(enumOf(ProviderSupportedDeliveryType)),
  /** How long, and for how many orders, no more preparation feedback is shown after the last. 0 switches a kind off. */
  alert_cooking_time_config: orNull(
    record({ mute_seconds: withFallback(seconds, 0), mute_order_count: withFallback(int, 0) }),
  ),
});
export type ProviderSettings = Infer<typeof providerSettings>;

export const providerInfo = record({
  provider_id: withFallback(int, invalid, (_, name) => Number(name)),
  provider_name: localisedText,
  icon: orNull(enumOf(ProviderIcon)),
  /**
   * By day of week, 0 is Sunday; both minutes are inclusive. If a part is invalid, the whole schedule is dropped,
   * because its gaps would close the kitchen.
   */
  schedule: undefinedIfMissing(allOrNothing(map(list(workingHours)))),
  provider_status_for_polling: undefinedIfMissing(enumOf(ProviderActivityStatusForPolling)),
  /** The durations that staff may choose; 0 means until further notice. */
  provider_status_scheduling_time_values: record({
    busy_mode_in_minutes: list(int),
    inactive_mode_in_minutes: list(int),
  }),
  provider_settings: providerSettings,
  tab_types: list(enumOf(ProviderAppTabType)),
  restrict_order_delaying: bool,
  is_image_uploaded: withFallback(bool, true),
  average_cooking_time: undefinedIfMissing(seconds),
  created: undefinedIfMissing(seconds),
  vendor_id: undefinedIfMissing(int),
  delivery_order_shard_id: undefinedIfMissing(int),
  phone: text,
});
export type ProviderInfo = Infer<typeof providerInfo>;

export const providerInfos = record({
  /** Never empty. Group accounts have several providers, of which the first one is the main one. */
  provider_ids: withFallback(allOrNothing(list(int)), invalid, ({ provider_info }) =>
    Object.keys(Object(provider_info)).map(Number),
  ),
  provider_info: map(providerInfo),
  dark_kitchen_id: optional(int),
  dark_kitchen_name: optional(text),
  provider_app_usage_mode: withFallback(enumOf(ProviderAppUsageMode), 'full'),
});
export type ProviderInfos = Infer<typeof providerInfos>;

const inactiveChangeReason = record({
  /** In English. Clients send this text back to the platform. */
  default_language_change_reason: required(text),
  translated_change_reason: withFallback(text, '', (reason) => reason.default_language_change_reason),
  is_long_term_closure: optional(bool),
  is_leaving_tarv: optional(bool),
});
export type InactiveChangeReason = Infer<typeof inactiveChangeReason>;

export const inactiveChangeReasons = record({
  main_inactive_change_reasons: required(list(inactiveChangeReason)),
  long_term_inactive_change_reasons: list(inactiveChangeReason),
  leaving_tarv_reasons: list(inactiveChangeReason),
});
export type InactiveChangeReasons = Infer<typeof inactiveChangeReasons>;
