import {
  DeliveryDispatchType,
  DeliveryType,
  OrderPaymentMethod,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import { bool, enumOf, type Infer, intFrom, oneOf, optional, record, text } from '../../src/api/contract/schema';
import { refuseField } from '../Refusal';
import type { Provider } from '../state/Provider';

/** What can be chosen for a new order. Missing fields get random or usual values. */
export const orderOptionFields = {
  delivery_type: optional(enumOf(DeliveryType)),
  dispatch_type: optional(enumOf(DeliveryDispatchType)),
  payment: optional(enumOf(OrderPaymentMethod)),
  /** Scheduled orders: in how many seconds the food has to be ready. */
  ready_in_seconds: optional(intFrom(0)),
  /** With `dispatch_first_init`, the platform looks for a courier before staff see the order. */
  state: optional(oneOf(State.DISPATCH_FIRST_INIT, State.WAITING_CONFIRMATION)),
  item_count: optional(intFrom(1)),
  has_alcohol: optional(bool),
  is_phone_masked: optional(bool),
  note: optional(text),
};
const orderOptions = record(orderOptionFields);
export type OrderOptions = Infer<typeof orderOptions>;

const CASH_TYPES: readonly DeliveryType[] = [DeliveryType.PLATFORM, DeliveryType.TAKEAWAY, DeliveryType.OWN_DELIVERY];

/** Throws when the provider cannot get such an order. */
export const checkOptions = (provider: Provider, options: OrderOptions) => {
  const { delivery_type: type = 'platform', payment: method } = options;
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
