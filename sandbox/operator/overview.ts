/*
 * Builds the snapshot that the operator's page shows: accounts, inside them their providers, and
 * inside those their orders. Rows are computed from the live state on each call, with orders and
 * availability taken at `platform.now`, so there is no cached copy to keep in step.
 */
import type { ApiPastOrder } from '../../src/api/contract/records/history';
import { availabilityAt } from '../rules/availability';
import { toPollingOrder } from '../rules/orderRecords';
import type { SandboxContext } from '../SandboxContext';
import type { Account } from '../state/Account';
import type { Order } from '../state/Order';
import type { Platform } from '../state/Platform';

/**
 * The spread comes first, so the members after it win over members of the same name in the polling
 * order.
 */
const orderRow = (order: Order, now: number) => ({
  ...toPollingOrder(order, now),
  reference: order.fixed.order_reference_id,
  delivery_type: order.deliveryType,
  dispatch_type: order.dispatchType,
  payments: order.payments,
  groups: order.parts.map(({ itemGroupId, state }) => ({ item_group_id: itemGroupId, state })),
});

/** The page offers them for deductions. */
const PAST_ORDERS = 30;

const pastOrderRow = (order: ApiPastOrder) => ({
  order_id: order.order_id,
  reference: order.order_reference_id,
  price: order.total_item_price.price_str,
  created: order.order_created_timestamp,
});

const accountRow = (account: Account, platform: Platform) => ({
  username: account.profile.username,
  sessions: platform.sessions.all().filter((session) => session.account === account).length,
  providers: account.providerIds.flatMap((id) => {
    // An account may name a provider that the platform doesn't have; `flatMap` makes the empty
    // array vanish, so such an id gives no row.
    const provider = platform.provider(id);
    if (!provider) return [];
    return {
      provider_id: id,
      name: provider.info.provider_name.value,
      ...availabilityAt(provider, platform.now),
      orders: [...provider.orders.values()].map((order) => orderRow(order, platform.now)),
      past_orders: provider.history.slice(0, PAST_ORDERS).map(pastOrderRow),
    };
  }),
});

/** The data of the operator's page, apart from its logs and reports. */
export const overview = ({ platform, faults }: SandboxContext) => ({
  now: platform.now,
  accounts: [...platform.accounts.values()].map((account) => accountRow(account, platform)),
  flags: platform.flags,
  incident: platform.incident,
  mails: platform.recoveryPins.mails,
  faults: faults.all,
});
