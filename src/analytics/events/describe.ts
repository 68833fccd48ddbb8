/*
 * Provides the parts from which the event builders put their records together. Each function reads
 * one given state and returns fields to spread into a record, so that the fields of a record fit
 * together. `describeOrder` combines the others for events about an order.
 */
import type { AnalyticsEvent } from '@/api/contract/records/analyticsEvents';
import type { RootState } from '@/rdx/allReducers';
import { selectOrderById, selectOrderCountByProviderId } from '@/rdx/order/selectors';
import { selectDarkKitchenId, selectProviderIds } from '@/rdx/provider/selectors';

/** Builds the record of an event. Can return a record for each provider, or none. */
export type EventBuilder<Given extends unknown[]> = (
  state: RootState,
  ...given: Given
) => AnalyticsEvent | AnalyticsEvent[];

/**
 * Rejects only `undefined` and `null`: 0, `false` and empty text pass. In a builder the error ends
 * that event, and the service logs it.
 */
export const assertNotNil = <Value>(value: Value, message = 'Expected a defined argument, received nil') => {
  if (value === undefined || value === null) throw new Error(message);
  return value;
};

/**
 * `provider_id` is the provider of this record, while `provider_ids` lists the whole account.
 */
export const describeProvider = (state: RootState, id: number) => ({
  identity: {
    entity_id: { type: 'provider' as const, value: id },
    provider_id: id,
    provider_ids: selectProviderIds(state) ?? [],
    group_account_id: selectDarkKitchenId(state),
  },
});

export const countUnaccepted = (state: RootState, providerId: number) => ({
  pending_acceptance_order_count: selectOrderCountByProviderId(state, providerId, 'waiting_confirmation'),
});

export const countOrders = (state: RootState, providerId: number) => ({
  active_order_count: selectOrderCountByProviderId(state, providerId),
  ...countUnaccepted(state, providerId),
});

/** Returns the fields that all order events have, and the order itself for further fields. */
export const describeOrder = (state: RootState, orderId: string) => {
  // Throws for an order that has left the store or never was in it, with its id in the message.
  const order = assertNotNil(selectOrderById(state, orderId), `[Analytics] Expected order ${orderId} in the store`);
  // With a discount, `original_price` holds the price before it: a total of 800 with an original
  // of 1000 is reported as 1000. Without one, the total itself is used.
  const { original_price: price = order.total_item_price } = order.total_item_price;
  const description = {
    ...describeProvider(state, order.provider_id),
    order_id: order.order_id,
    full_order_id: order.full_order_id,
    ...countOrders(state, order.provider_id),
    dispatch_type: order.dispatch_type,
    delivery_type: order.delivery_type,
    total_item_price_before_discount_value: price.value,
    total_item_price_before_discount_currency: price.currency,
  };
  return { order, description };
};

/**
 * Gives an empty list, and so no event, while the provider ids are not loaded.
 */
export const forEachProvider = <Event>(state: RootState, build: (providerId: number) => Event) =>
  (selectProviderIds(state) ?? []).map(build);
