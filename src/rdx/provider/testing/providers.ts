/*
 * Builds provider records for tests: a single provider with defaults that a test can change, and
 * an account made of such providers, keyed by their ids.
 */
import type { ProviderInfo, ProviderInfos } from '@/api/contract/records/provider';

/**
 * Counted in minutes, so 1439 is 23:59, the last minute of the day (24 * 60 - 1).
 */
const openAllDay = [{ start_at_minutes_from_midnight: 0, stop_at_minutes_from_midnight: 1439 }];

/**
 * `changes` is spread last and only at the top level, so a nested object such as
 * `provider_settings` replaces the default one whole. The default name follows the id: 43 gives
 * 'Kitchen 43'.
 */
export const makeProviderInfo = (changes: Partial<ProviderInfo> = {}): ProviderInfo => ({
  provider_id: 42,
  provider_name: { value: `Kitchen ${changes.provider_id ?? 42}`, locale: 'en-US' },
  icon: 'Pizza',
  schedule: Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((day) => [day, openAllDay])),
  provider_status_for_polling: 'active',
  provider_status_scheduling_time_values: { busy_mode_in_minutes: [15], inactive_mode_in_minutes: [30] },
  provider_settings: {
    order_flow_settings: {
      waiting_confirmation: { condition_type: 'by_actor' },
      accepted: { condition_type: 'instant' },
      waiting_preparing_confirmation: { condition_type: 'instant' },
    },
    active_delivery_type: 'platform',
    supported_delivery_types: ['platform'],
    alert_cooking_time_config: null,
  },
  tab_types: [],
  restrict_order_delaying: false,
  is_image_uploaded: true,
  average_cooking_time: 900,
  created: 1_600_000_000,
  vendor_id: 7,
  delivery_order_shard_id: 1,
  phone: '+3725550100',
  ...changes,
});

/** An account with these providers. */
export const makeProviderInfos = (ids: number[] = [42], changes: Partial<ProviderInfo> = {}): ProviderInfos => ({
  provider_ids: ids,
  provider_info: Object.fromEntries(ids.map((id) => [id, makeProviderInfo({ provider_id: id, ...changes })])),
  provider_app_usage_mode: 'full',
});
