import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import type { OrderItem } from '@/api/contract/records/order';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { makeOrderInfo } from '@/rdx/order/testing/orders';
import type { OrderCommand, OrderInfo } from '@/rdx/order/types';
import { useModalRef } from '@/screens/modals/useModalRef';
import { renderInApp } from '@/screens/testing/renderInApp';
import { Rejection, type RejectionForm } from './Rejection';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const price = { value: 5, currency: 'EUR', price_str: '€5.00' };
const makeItem = (menu_item_id: number, value: string): OrderItem => ({
  user_basket_item_id: menu_item_id,
  menu_item_id,
  name: { locale: 'en', value },
  amount: 1,
  unit_item_price: price,
  total_item_price: price,
  options: [],
});
const items = [makeItem(7, 'Soup'), makeItem(8, 'Bread'), makeItem(9, 'Wine'), makeItem(7, 'Soup')];
const order: OrderInfo = makeOrderInfo({ items: [{ user_basket_id: 1, items }] });

const reasons = $tk.screens.CancelOrder;
const { RejectOrder, OutOfStockItems, Modal, CheckboxList } = $tid.components;

const start = (form: RejectionForm) => {
  let open = () => {};
  let acceptElsewhere = () => {};
  const Host = () => {
    const reasonsRef = useModalRef();
    open = reasonsRef.open;
    const [can_be_rejected, setCanBeRejected] = useState(true);
    acceptElsewhere = () => act(() => setCanBeRejected(false));
    return <Rejection order={{ ...order, can_be_rejected }} {...{ form, reasonsRef }} />;
  };
  const { store } = renderInApp(<Host />);
  /** Long enough for one question to close and the next to open. */
  const passTime = () => {
    act(() => jest.advanceTimersByTime(300));
    act(() => jest.advanceTimersByTime(300));
  };
  act(() => open());
  passTime();
  const press = (testID: string) => {
    fireEvent.press(screen.getByTestId(testID));
    passTime();
  };
  return {
    press,
    acceptElsewhere,
    acceptAutomatically: () => act(() => void store.dispatch(runOrderCommandAction(acceptance))),
    getCommands: () => store.actions.filter(runOrderCommandAction.match).map(({ payload }) => payload),
  };
};

const acceptance: OrderCommand = { type: 'DO_ACCEPT', payload: { order_id: '500' } };
const dismissal = { type: 'DO_DISMISS', payload: { order_id: '500' } };

describe.each<RejectionForm>(['dialog', 'bottomSheet'])('by %s', (form) => {
  test('a rejection sends the chosen reason, and sold-out dishes only with their own reason', () => {
    const { press, getCommands } = start(form);
    press(reasons.outOfStockLabel);
    expect(screen.getAllByRole('checkbox').length).toBe(3);
    press(`${CheckboxList.item}.@8`);
    press(Modal.closeBtn);
    expect(screen.queryByTestId(RejectOrder[form].confirmBtn)).toBeNull();
    press(reasons.deviceIssue);
    press(RejectOrder[form].confirmBtn);
    expect(getCommands()).toEqual([
      {
        type: 'DO_REJECT',
        payload: { order_id: '500', reason: 'device_issue', reason_data: {} },
        on_success_command: dismissal,
        on_success_command_portrait_mode: {
          type: 'NAVIGATE_TO_LIST',
          payload: {},
          on_success_command_portrait_mode: dismissal,
        },
      },
    ]);
    expect(screen.queryByTestId(RejectOrder[form].view)).toBeNull();
  });

  test('the questions close once the order was accepted elsewhere', () => {
    const { press, acceptElsewhere } = start(form);
    press(reasons.deviceIssue);
    acceptElsewhere();
    expect(screen.queryByTestId(RejectOrder[form].view)).toBeNull();
  });

  test('a rejection cannot be sent while the app accepts the order by itself', () => {
    const { press, acceptAutomatically } = start(form);
    press(reasons.deviceIssue);
    acceptAutomatically();
    expect(screen.queryByTestId(RejectOrder[form].confirmBtn)).toBeNull();
  });

  test('sold-out dishes are sent in the order in which staff ticked them', () => {
    const { press, getCommands } = start(form);
    press(reasons.outOfStockLabel);
    const confirm = OutOfStockItems[form].confirmBtn;
    expect(screen.queryByTestId(confirm)).toBeNull();
    for (const id of [9, 7, 8, 9]) press(`${CheckboxList.item}.@${id}`);
    press(confirm);
    const soldOut = { to_status: 'out_of_stock', should_schedule_in_stock_transition: true };
    const out_of_stock_requests = [7, 8].map((menu_item_id) => ({ menu_item_id, ...soldOut }));
    expect(getCommands()).toMatchObject([
      { payload: { reason: 'items_out_of_stock', reason_data: { out_of_stock_requests } } },
    ]);
  });
});
