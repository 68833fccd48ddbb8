import type { ProviderSettings } from '../../../src/api/contract/records/provider';

type OrderFlow = ProviderSettings['order_flow_settings'];

/** One stretch of work with one account. */
export interface Shift {
  name: string;
  kind: 'test' | 'drivers' | 'group';
  /** Who moves orders on; left out, staff accept them and the platform does the rest. */
  flow?: OrderFlow;
  /** How often the tablet is switched off and on, or the app crashes. */
  restarts: number;
}

const automatic: OrderFlow = {
  waiting_confirmation: { condition_type: 'by_app_after_notification' },
  accepted: { condition_type: 'auto_optimised' },
  waiting_preparing_confirmation: { condition_type: 'by_app_after_notification' },
};

const patient: OrderFlow = {
  waiting_confirmation: { condition_type: 'by_actor' },
  accepted: { condition_type: 'by_other_actor' },
  waiting_preparing_confirmation: { condition_type: 'auto_optimised_courier_first' },
};

/** A week. The last shifts are one long run of the app, so that whatever grows has the time to. */
export const shifts: readonly [Shift, ...Shift[]] = [
  { name: 'a restaurant', kind: 'test', restarts: 12 },
  { name: 'a restaurant with drivers', kind: 'drivers', restarts: 12, flow: patient },
  { name: 'orders accepted by the app', kind: 'test', restarts: 12, flow: automatic },
  { name: 'a group of kitchens', kind: 'group', restarts: 0 },
  { name: 'the same group', kind: 'group', restarts: 0 },
  { name: 'the same group', kind: 'group', restarts: 0 },
  { name: 'the same group', kind: 'group', restarts: 0 },
];
