import {
  DeliveryDispatchType,
  DeliveryType,
  OrderPaymentMethod,
  ExtendedProviderOrderState as State,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { Eater, OrderItem, PaymentInfo, PriceBreakdown } from '../../src/api/contract/records/order';
import { bool, enumOf, type Infer, intFrom, oneOf, optional, record, text } from '../../src/api/contract/schema';
import { refuseField } from '../Refusal';
import { euros, totalOf } from '../rules/prices';
import type { Order, OrderPart } from '../state/Order';
import type { Provider } from '../state/Provider';
import { type Dice, diceOf } from './dice';
import { addressOfEater, nameOfEater, orderNote } from './eaters';
import { makeItems } from './makeItems';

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

const HOUR = 3600;
const MOST_ITEMS = 60;
const BUSY_EXTRA_SECONDS = 600;
const PHONE = '+3725550101';

const CASH_TYPES: readonly DeliveryType[] = [DeliveryType.PLATFORM, DeliveryType.TAKEAWAY, DeliveryType.OWN_DELIVERY];
const BROUGHT_TYPES: readonly DeliveryType[] = [DeliveryType.PLATFORM, DeliveryType.ROBOT, DeliveryType.OWN_DELIVERY];
const AT_COUNTER: readonly DeliveryType[] = [DeliveryType.TAKEAWAY, DeliveryType.DINE_IN, DeliveryType.DINE_OUT];

const payments = (type: DeliveryType, method: OrderPaymentMethod): PaymentInfo[] => {
  const state = method === 'cash' ? 'not_started' : 'finished';
  const atCounter: PaymentInfo = { action: 'pickup', payment_method: method, state };
  const atDoor: PaymentInfo = { action: 'drop_off', payment_method: method, state };
  if (AT_COUNTER.includes(type)) return [atCounter];
  return type === DeliveryType.PLATFORM && method === 'cash' ? [atCounter, atDoor] : [atDoor];
};

const warnings = (type: DeliveryType, method: OrderPaymentMethod, items: OrderItem[], menu: Provider['menu']) => {
  const strong = new Set(menu.flatMap(({ dishes }) => dishes.filter((dish) => dish.hasAlcohol).map(({ id }) => id)));
  const tellsPayment = type === DeliveryType.TAKEAWAY || type === DeliveryType.OWN_DELIVERY;
  return {
    alco_items: items.some((item) => strong.has(item.menu_item_id)),
    takeaway_order: type === DeliveryType.TAKEAWAY,
    tarv_payment: tellsPayment && method === 'cashless',
    cash_payment: tellsPayment && method === 'cash',
  };
};

const makeEater = (id: number, type: DeliveryType, isMasked: boolean, dice: Dice): Eater => ({
  user_id: 9000 + id,
  partial_name: nameOfEater(dice),
  phone_number: isMasked ? '' : PHONE,
  ...(isMasked && { partial_phone_number: '+372 •••• 101' }),
  ...(type === DeliveryType.OWN_DELIVERY && {
    ...(dice.isOneIn(2) && { vat_code: 'EE100000001' }),
    own_delivery_info: { ...addressOfEater(dice), phone_number: PHONE },
  }),
});

const breakdown = (items: OrderItem[], dice: Dice): PriceBreakdown => {
  const total = totalOf(items).value;
  const smallOrderFee = total < 10 ? 1.5 : 0;
  const serviceFee = dice.isOneIn(3) ? 0.8 : 0;
  return {
    final_price: euros(total + 2.9 + smallOrderFee + serviceFee),
    delivery_fee: euros(2.9),
    ...(smallOrderFee > 0 && { small_order_fee: euros(smallOrderFee) }),
    ...(serviceFee > 0 && { service_fee: euros(serviceFee) }),
  };
};

const discountOf = (items: OrderItem[]) =>
  items.reduce(
    (sum, { total_item_price: price }) => sum + (price.original_price?.value ?? price.value) - price.value,
    0,
  );

const makeParts = (id: number, type: DeliveryType, items: OrderItem[], state: State, at: number): Order['parts'] => {
  const part: OrderPart = {
    items,
    state,
    since: at,
    acceptedAt: null,
    cookingSeconds: null,
    startedAt: null,
    finishedAt: null,
  };
  if (type !== DeliveryType.DINE_IN) return [part];
  const half = Math.ceil(items.length / 2);
  const first = { ...part, itemGroupId: id * 10 + 1, items: items.slice(0, half) };
  const rest = items.slice(half);
  return rest.length > 0 ? [first, { ...part, itemGroupId: id * 10 + 2, items: rest }] : [first];
};

const reference = (dice: Dice) => {
  const letter = () => String.fromCharCode(dice.between(65, 90));
  return `${letter()}${dice.between(0, 9)}${letter()}${dice.between(0, 9)}`;
};

const tableOf = (type: DeliveryType, dice: Dice) =>
  type === DeliveryType.DINE_IN
    ? {
        dine_in_table_info: { table_number: dice.between(1, 20), ...(dice.isOneIn(2) && { table_name: 'Window' }) },
        waiter_tip: euros(2),
      }
    : {};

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

const fixedDetails = (
  type: DeliveryType,
  method: OrderPaymentMethod,
  isMasked: boolean,
  items: OrderItem[],
  menu: Provider['menu'],
  dice: Dice,
): Order['fixed'] => {
  const discount = discountOf(items);
  return {
    order_reference_id: reference(dice),
    warnings: warnings(type, method, items, menu),
    is_eater_phone_number_masked: isMasked,
    eater_address_details: type === DeliveryType.OWN_DELIVERY ? { postal_code: '10111' } : {},
    total_item_price: { ...totalOf(items), ...(discount > 0 && { total_discount_amount: euros(discount) }) },
    ...(BROUGHT_TYPES.includes(type) && { total_price_breakdown: breakdown(items, dice) }),
    ...tableOf(type, dice),
  };
};

/** A new order as the platform hands it to the provider. */
export const makeOrder = (provider: Provider, wish: OrderWish, id: number, isBusy: boolean, now: number): Order => {
  const { delivery_type: type = 'platform', dispatch_type: dispatchType = 'instant', payment = 'cashless' } = wish;
  const dice = diceOf(id);
  const isMasked = wish.is_phone_masked ?? false;
  const count = Math.min(wish.item_count ?? dice.between(1, 4), MOST_ITEMS);
  const items = makeItems(provider.menu, count, wish.has_alcohol ?? dice.isOneIn(8), id * 1000, dice);
  const note = wish.note ?? orderNote(dice);
  return {
    id,
    providerId: provider.id,
    version: 1,
    deliveryType: type,
    dispatchType,
    createdAt: now,
    suggestedSeconds: provider.info.average_cooking_time + (isBusy ? BUSY_EXTRA_SECONDS : 0),
    agreedAt: dispatchType === DeliveryDispatchType.SCHEDULED ? now + (wish.ready_in_seconds ?? HOUR) : null,
    parts: makeParts(id, type, items, wish.state ?? State.WAITING_CONFIRMATION, now),
    courier: null,
    courierLostAt: 0,
    payments: payments(type, payment),
    paidAt: now,
    endedAt: null,
    eater: makeEater(id, type, isMasked, dice),
    fixed: fixedDetails(type, payment, isMasked, items, provider.menu, dice),
    ...(note !== undefined && { note }),
  };
};
