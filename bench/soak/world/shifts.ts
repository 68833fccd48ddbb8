import type { ProviderSettings } from '@/api/contract/records/provider';

type OrderFlow = ProviderSettings['order_flow_settings'];

/** A day's work with one account. */
export interface Shift {
  name: string;
  /** Left out when the account of the day before stays signed in. */
  account?: Account;
  /** How often the tablet is switched off and on, or the app crashes. */
  restarts: number;
}

export interface Account {
  kind: 'test' | 'drivers' | 'group';
  /** Who moves orders on; left out, staff accept them and the platform does the rest. */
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
 * A week, shared between tablets that work side by side. The last two run their app without a pause, so that whatever
 * grows has the time to.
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
