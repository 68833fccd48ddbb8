import {
  CourierOrderState,
  DeliveryType,
  ExtendedProviderOrderState,
  OrderPaymentAction,
  OrderPaymentState,
} from '../../../src/api/contract/enums/DeliveryProviderAppService';
import { enumOf, int, num, optional, orNull } from '../../../src/api/contract/schema';
import { orderOptionFields } from '../../content/orderOptions';
import { placeOrder } from '../../content/placeOrder';
import { Refusal } from '../../Refusal';
import { deduct } from '../../rules/deduction';
import { moveCourier, moveOrder, movePayment } from '../../rules/operatorMoves';
import { action } from '../Action';
import { changeOrder, findProvider } from '../find';

export const orderActions = {
  /** Missing fields get random or usual values. By default a courier picks the order up, and it is paid in the app. */
  addOrder: action({ provider_id: int, ...orderOptionFields }, ({ provider_id, ...options }, { platform }) => ({
    order_id: placeOrder(platform, findProvider(platform, provider_id), options).id,
  })),

  /** One order of every delivery type that the provider can get. */
  addOrderOfEachType: action({ provider_id: int }, ({ provider_id }, { platform }) => {
    const provider = findProvider(platform, provider_id);
    const hasDrivers = provider.info.provider_settings.active_delivery_type === 'own_delivery';
    const types = Object.values(DeliveryType).filter((type) => hasDrivers || type !== DeliveryType.OWN_DELIVERY);
    return { order_ids: types.map((type) => placeOrder(platform, provider, { delivery_type: type }).id) };
  }),

  moveOrder: action(
    { order_id: int, state: enumOf(ExtendedProviderOrderState), item_group_id: optional(int) },
    ({ order_id, state, item_group_id }, { platform }) =>
      changeOrder(platform, order_id, (order) => moveOrder(order, state, item_group_id, platform.now)),
  ),

  /** Null removes the courier; another one is assigned after a while. With a delay, the courier comes later than announced. */
  moveCourier: action(
    { order_id: int, state: orNull(enumOf(CourierOrderState)), delay_seconds: optional(int) },
    ({ order_id, state, delay_seconds = 0 }, { platform }) =>
      changeOrder(platform, order_id, (order) => moveCourier(order, state, delay_seconds, platform.now)),
  ),

  movePayment: action(
    { order_id: int, action: enumOf(OrderPaymentAction), state: enumOf(OrderPaymentState) },
    ({ order_id, action: end, state }, { platform }) =>
      changeOrder(platform, order_id, (order) => movePayment(order, end, state, platform.now)),
  ),

  /** The past orders of a provider as the platform stores them, newest first. */
  readHistory: action(
    { provider_id: int },
    ({ provider_id }, { platform }) => findProvider(platform, provider_id).history,
  ),

  /** Deducts money for a past order, and notifies the provider. */
  deduct: action(
    { provider_id: int, order_id: int, amount: num },
    ({ provider_id, order_id, amount }, { platform }) => {
      const provider = findProvider(platform, provider_id);
      const order = provider.history.find((past) => past.order_id === order_id);
      if (!order) throw new Refusal('NOT_EXISTS');
      deduct(provider, order, platform.nextId(), amount, platform.now);
    },
  ),
};
