import type { ProviderSettings } from '@/api/contract/records/provider';

type OrderFlow = ProviderSettings['order_flow_settings'];

/** One simulated day. */
export interface Shift {
  name: string;
  /** When left out, the account of the day before stays signed in. */
  account?: Account;
  /** How often the tablet is switched off and on, or the app crashes. */
  restarts: number;
}

export interface Account {
  kind: 'test' | 'drivers' | 'group';
  /** Who moves orders on. When left out, staff accept them, and their preparation starts at once. */
  flow?: OrderFlow;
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

/**
 * The seven days of a week, divided among tablets that run in parallel. The last two never restart the app, so that memory
 * leaks have the time to show.
 */
export const tablets: readonly Shift[][] = [
  [
    { name: 'a restaurant', account: { kind: 'test' }, restarts: 12 },
    { name: 'one with its own drivers', account: { kind: 'drivers', flow: patient }, restarts: 12 },
  ],
  [
    { name: 'one whose app accepts orders', account: { kind: 'test', flow: automatic }, restarts: 12 },
    { name: 'a group of kitchens', account: { kind: 'group' }, restarts: 12 },
  ],
  [
    { name: 'another group', account: { kind: 'group' }, restarts: 0 },
    { name: 'its second day', restarts: 0 },
  ],
  [{ name: 'another restaurant', account: { kind: 'test' }, restarts: 0 }],
];
