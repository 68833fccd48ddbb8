import { Refusal } from '../Refusal';
import { storeOrder } from '../rules/settleProvider';
import type { Account } from '../state/Account';
import type { Order } from '../state/Order';
import type { Platform } from '../state/Platform';
import type { Provider } from '../state/Provider';
import type { Session } from '../state/Sessions';

export interface OrderIds {
  order_id: number;
  provider_id: number;
}

/** The context of a request: its session, its time, and access to the account's own providers and orders. */
export class Call {
  readonly now: number;

  constructor(
    readonly platform: Platform,
    /** The address under which the client reached the sandbox. */
    readonly origin: string,
    private readonly session: Session | null,
  ) {
    this.now = platform.now;
  }

  get account(): Account {
    if (!this.session) throw new Refusal('NOT_AUTHORIZED');
    return this.session.account;
  }

  /** Throws unless the provider belongs to the account. */
  provider(id: number): Provider {
    const provider = this.account.providerIds.includes(id) ? this.platform.provider(id) : undefined;
    if (provider) return provider;
    throw new Refusal('NOT_ENOUGH_PERMISSIONS', { error_data: { type: 'all', permissions: ['manage_provider'] } });
  }

  providers(ids: number[] = this.account.providerIds): Provider[] {
    return [...new Set(ids)].map((id) => this.provider(id));
  }

  order({ provider_id, order_id }: OrderIds): Order {
    const order = this.provider(provider_id).orders.get(order_id);
    if (!order) throw new Refusal('NOT_EXISTS');
    return order;
  }

  /** Stores the changed order, and returns the previous one. */
  changeOrder(ids: OrderIds, change: (order: Order) => Order): Order {
    const order = this.order(ids);
    storeOrder(this.provider(ids.provider_id), change(order));
    return order;
  }
}
