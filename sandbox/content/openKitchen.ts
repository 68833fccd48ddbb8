/*
 * Builds the starting state of a kitchen from its plan: active, open all week, with a menu but no
 * orders yet. It only assembles data; `openAccount` fills in the history and registers the
 * kitchen. `hasDrivers` sets the active delivery type, which later decides what kinds of demo
 * orders arrive.
 */
import type { ProviderIcon } from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { WorkingHours } from '../../src/api/contract/records/provider';
import type { Provider } from '../state/Provider';
import { CUISINES, type CuisineName } from './cuisines';
import { writeMenu } from './writeMenu';

export interface KitchenPlan {
  name: string;
  icon: ProviderIcon;
  cuisine: CuisineName;
  /** Delivers with its own drivers instead of the platform's couriers. */
  hasDrivers: boolean;
}

const DAY = 86_400;
const LEAST_AGE_IN_DAYS = 120;
/**
 * The last minute is 23 × 60 + 59 = 1439. All days of all kitchens share this array, so changing
 * it in place would change every schedule.
 */
const ALL_DAY: WorkingHours[] = [{ start_at_minutes_from_midnight: 0, stop_at_minutes_from_midnight: 1439 }];

/**
 * The kitchen has to be older than its past orders: 14 past days give an age of 120 days, but 200
 * give 201.
 */
const infoOf = (id: number, plan: KitchenPlan, now: number, pastDays: number): Provider['info'] => ({
  provider_id: id,
  provider_name: { value: plan.name, locale: CUISINES[plan.cuisine].locale },
  icon: plan.icon,
  schedule: { 0: ALL_DAY, 1: ALL_DAY, 2: ALL_DAY, 3: ALL_DAY, 4: ALL_DAY, 5: ALL_DAY, 6: ALL_DAY },
  provider_status_scheduling_time_values: { busy_mode_in_minutes: [15, 30, 60], inactive_mode_in_minutes: [30, 60] },
  provider_settings: {
    order_flow_settings: {
      waiting_confirmation: { condition_type: 'by_actor' },
      accepted: { condition_type: 'instant' },
      waiting_preparing_confirmation: { condition_type: 'instant' },
    },
    active_delivery_type: plan.hasDrivers ? 'own_delivery' : 'platform',
    supported_delivery_types: plan.hasDrivers ? ['platform', 'own_delivery'] : ['platform'],
    alert_cooking_time_config: null,
  },
  tab_types: [],
  restrict_order_delaying: false,
  is_image_uploaded: true,
  average_cooking_time: 900,
  created: now - Math.max(pastDays + 1, LEAST_AGE_IN_DAYS) * DAY,
  vendor_id: 7,
  delivery_order_shard_id: 1,
  phone: '+3725550100',
});

/**
 * `pastDays` only moves the creation date back. The maps and lists are new at each call, so
 * kitchens don't share them.
 */
export const openKitchen = (id: number, plan: KitchenPlan, now: number, pastDays = 0): Provider => ({
  id,
  info: infoOf(id, plan, now, pastDays),
  availability: { status: 'active', until: null },
  menu: writeMenu(CUISINES[plan.cuisine], id),
  itemAvailabilities: new Map(),
  orders: new Map(),
  history: [],
  notifications: [],
  notificationPermissions: new Map(),
  triggeredActions: [],
  airAlert: null,
  unreadSupportCases: 0,
});
