import {
  DeliveryDispatchType,
  DeliveryType,
  OrderPaymentMethod,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import { bool, enumOf, type Infer, intFrom, oneOf, optional, record, text } from '../../src/api/contract/schema';
import { refuseField } from '../Refusal';
import type { Provider } from '../state/Provider';

/** What may be said about an order that is to come; chance and custom decide the rest. */
export const orderWishFields = {
  delivery_type: optional(enumOf(DeliveryType)),
  dispatch_type: optional(enumOf(DeliveryDispatchType)),
  payment: optional(enumOf(OrderPaymentMethod)),
  /** Scheduled orders: in how many seconds the food has to be ready. */
  ready_in_seconds: optional(intFrom(0)),
  /** With this state the platform looks for a courier before it shows the order. */
  state: optional(oneOf(State.DISPATCH_FIRST_INIT, State.WAITING_CONFIRMATION)),
  item_count: optional(intFrom(1)),
  has_alcohol: optional(bool),
  is_phone_masked: optional(bool),
  note: optional(text),
};
const orderWish = record(orderWishFields);
export type OrderWish = Infer<typeof orderWish>;

const CASH_TYPES: readonly DeliveryType[] = [DeliveryType.PLATFORM, DeliveryType.TAKEAWAY, DeliveryType.OWN_DELIVERY];

/** Refuses what this provider cannot get today. */
export const checkWish = (provider: Provider, wish: OrderWish) => {
  const { delivery_type: type = 'platform', payment: method } = wish;
  const settings = provider.info.provider_settings;
  const hasDrivers =
    settings.active_delivery_type === 'own_delivery' && settings.supported_delivery_types.includes('own_delivery');
  if (type === DeliveryType.OWN_DELIVERY && !hasDrivers) {
    throw refuseField('delivery_type', `Provider ${provider.id} has no drivers of its own`);
  }
  if (method === 'cash' && !CASH_TYPES.includes(type)) {
    throw refuseField('payment', `Orders of the type ${type} are not paid in cash`);
  }
};
