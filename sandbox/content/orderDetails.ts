/*
 * Derives the parts of an order's record that follow from its delivery type, payment method and
 * items, such as payments, customer, warnings and prices. Some values are drawn from the order's
 * dice, so the order of the calls has to stay the same for an id to give the same record. Optional
 * fields are left out through conditional spreads, since spreading `false` adds nothing.
 */
import { DeliveryType, type OrderPaymentMethod } from '../../src/api/contract/enums/DeliveryProviderAppService';
import type {
  ApiOrderDetails,
  Eater,
  OrderItem,
  PaymentInfo,
  PriceBreakdown,
} from '../../src/api/contract/records/order';
import { euros, totalOf } from '../rules/prices';
import type { Provider } from '../state/Provider';
import type { Dice } from './dice';
import { addressOfEater, nameOfEater } from './eaters';

const PHONE = '+3725550101';

/**
 * Only these types get a price breakdown with a delivery fee.
 */
const DELIVERED_TYPES: readonly DeliveryType[] = [DeliveryType.PLATFORM, DeliveryType.ROBOT, DeliveryType.OWN_DELIVERY];
const AT_COUNTER: readonly DeliveryType[] = [DeliveryType.TAKEAWAY, DeliveryType.DINE_IN, DeliveryType.DINE_OUT];

/**
 * Counter orders are paid at pickup and delivered ones at drop-off. A cash order of type
 * `platform` has both payments, each not started, while a cashless one has a single finished
 * drop-off.
 */
export const makePayments = (type: DeliveryType, method: OrderPaymentMethod): PaymentInfo[] => {
  const state = method === 'cash' ? 'not_started' : 'finished';
  const atCounter: PaymentInfo = { action: 'pickup', payment_method: method, state };
  const atDoor: PaymentInfo = { action: 'drop_off', payment_method: method, state };
  if (AT_COUNTER.includes(type)) return [atCounter];
  return type === DeliveryType.PLATFORM && method === 'cash' ? [atCounter, atDoor] : [atDoor];
};

const warnings = (type: DeliveryType, method: OrderPaymentMethod, items: OrderItem[], menu: Provider['menu']) => {
  // Dishes are matched by id, so the names of the items don't matter here.
  const alcoholic = new Set<number | undefined>(
    menu.flatMap(({ dishes }) => dishes.filter((dish) => dish.hasAlcohol).map(({ id }) => id)),
  );
  // For other types both payment flags stay false, even if the order is paid in cash.
  const showsPayment = type === DeliveryType.TAKEAWAY || type === DeliveryType.OWN_DELIVERY;
  return {
    alco_items: items.some((item) => alcoholic.has(item.menu_item_id)),
    takeaway_order: type === DeliveryType.TAKEAWAY,
    tarv_payment: showsPayment && method === 'cashless',
    cash_payment: showsPayment && method === 'cash',
  };
};

/**
 * The name is drawn for each order, the VAT code and address only for own delivery. Order 7 gets
 * user id 9007.
 */
export const makeEater = (id: number, type: DeliveryType, isMasked: boolean, dice: Dice): Eater => ({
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
  // Items for 8.40 cost 8.40 + 2.90 + 1.50 = 12.80, or 13.60 with the service fee. From 10 on
  // there is no small order fee.
  const smallOrderFee = total < 10 ? 1.5 : 0;
  const serviceFee = dice.isOneIn(3) ? 0.8 : 0;
  return {
    final_price: euros(total + 2.9 + smallOrderFee + serviceFee),
    delivery_fee: euros(2.9),
    ...(smallOrderFee > 0 && { small_order_fee: euros(smallOrderFee) }),
    ...(serviceFee > 0 && { service_fee: euros(serviceFee) }),
  };
};

/**
 * An item reduced from 20 to 18 adds 2, and one without `original_price` adds 0. Options aren't
 * visited, as their prices are already in the item's total.
 */
const discountOf = (items: OrderItem[]) =>
  items.reduce(
    (sum, { total_item_price: { value = 0, original_price } }) => sum + (original_price?.value ?? value) - value,
    0,
  );

/**
 * Codes 65 to 90 are the letters A to Z, which gives references such as 'K4T7'. There are 26 × 10
 * × 26 × 10 = 67,600 of them, so two orders can share one; only the id tells them apart.
 */
const reference = (dice: Dice) => {
  const letter = () => String.fromCharCode(dice.between(65, 90));
  return `${letter()}${dice.between(0, 9)}${letter()}${dice.between(0, 9)}`;
};

/**
 * Other types draw nothing here and add no fields.
 */
const tableOf = (type: DeliveryType, dice: Dice) =>
  type === DeliveryType.DINE_IN
    ? {
        dine_in_table_info: { table_number: dice.between(1, 20), ...(dice.isOneIn(2) && { table_name: 'Window' }) },
        waiter_tip: euros(2),
      }
    : {};

/** The fields of an order's record that never change. */
export const fixedDetails = (
  type: DeliveryType,
  method: OrderPaymentMethod,
  isMasked: boolean,
  items: OrderItem[],
  menu: Provider['menu'],
  dice: Dice,
) => {
  const discount = discountOf(items);
  // Properties are evaluated from top to bottom, so the reference is drawn first, then the service
  // fee, then the table. `satisfies` checks the fields against the contract but keeps their exact
  // type.
  return {
    order_reference_id: reference(dice),
    warnings: warnings(type, method, items, menu),
    is_eater_phone_number_masked: isMasked,
    eater_address_details: type === DeliveryType.OWN_DELIVERY ? { postal_code: '10111' } : {},
    total_item_price: { ...totalOf(items), ...(discount > 0 && { total_discount_amount: euros(discount) }) },
    ...(DELIVERED_TYPES.includes(type) && { total_price_breakdown: breakdown(items, dice) }),
    ...tableOf(type, dice),
  } satisfies Partial<ApiOrderDetails>;
};
