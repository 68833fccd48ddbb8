import { screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { apiOrderDetails } from '@/api/contract/records/order';
import { invalid, repair } from '@/api/contract/schema';
import { createFaultyVariants } from '@/api/contract/testing/createFaultyVariants';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { convertOrderInfoFromAPIToOrderInfo } from '@/orderEngine/fetchAndMapOrdersByIds';
import { mapOrder } from '@/orderEngine/mapOrder';
import { makeConfig } from '@/orderEngine/testing/makeContext';
import { fetchOrdersAsyncAction } from '@/rdx/order/actions';
import { makeApiOrder } from '@/rdx/order/testing/orders';
import { startStore } from '@/rdx/testing/startStore';
import { renderInApp } from '@/screens/testing/renderInApp';
import { OrderCard } from './orderCard/OrderCard';
import { OrderRows } from './orderList/OrderRows';

const price = { value: 9, currency: 'EUR', price_str: '€9.00' };
const item = {
  user_basket_item_id: 11,
  menu_item_id: 901,
  name: { value: 'Margherita', locale: 'en-US' },
  amount: 2,
  unit_item_price: { ...price, discount_percent: 10, original_price: price },
  total_item_price: price,
  user_note: 'Well done',
  options: [],
};

/** An order with every part that the card can show. */
const order = makeApiOrder({
  user_baskets: [{ user_basket_id: 1, user_note: 'No cutlery', items: [{ ...item, options: [item] }] }],
  warnings: { alco_items: true, takeaway_order: false, tarv_payment: false, cash_payment: false },
  payment_info_list: [{ action: 'pickup', payment_method: 'cash', state: 'not_started' }],
  total_price_breakdown: { final_price: price, delivery_fee: price },
  waiter_tip: price,
  courier: {
    courier_id: 7,
    partial_name: 'Carl',
    phone_number: '+372',
    state: 'accepted',
    estimated_time_to_provider_in_seconds: 60,
  },
});

const { getState } = startStore(combineEpics());
const callbacks = { openHelpScreen: jest.fn(), openRejectOrderScreen: jest.fn() };

/** Draws the order as a row of the list, and its card. */
const show = (record: unknown) => {
  const repaired = repair(apiOrderDetails, record);
  if (repaired === invalid) throw new Error('Nothing of the order is left');
  const mapped = mapOrder(repaired, makeConfig(), undefined, 1);
  const ordersMap = convertOrderInfoFromAPIToOrderInfo({ [mapped.full_order_id]: mapped }, {}, getState());
  const parts = Object.values(ordersMap).flatMap((shown) => [
    <OrderRows key="row" orders={[shown]} pendingActions={{}} isInView />,
    <OrderCard key="card" order={shown} isDelayPanelOpened={false} {...callbacks} />,
  ]);
  renderInApp(<View>{parts}</View>, (dispatch) => dispatch(fetchOrdersAsyncAction.success({ ordersMap })));
};

test('the card shows what the client wrote, and warns of alcohol', () => {
  show(order);
  for (const text of ['No cutlery', 'Well done', /alcoholic items/]) {
    expect(screen.getByText(text)).toBeOnTheScreen();
  }
});

test.each([['right', order], ...createFaultyVariants(order)])(
  'an order can be listed and opened: %s',
  (_fault, record) => {
    show(record);
    expect(screen.getByTestId($tid.components.OrderCard.Header.client)).toBeOnTheScreen();
  },
);
