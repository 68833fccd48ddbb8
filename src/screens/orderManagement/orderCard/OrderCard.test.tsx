import { act, fireEvent, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { useSelector } from 'react-redux';
import { logger } from '@/foundation/logger';
import { noteTap } from '@/platform/touchables/blindTaps';
import {
  fetchOrdersAsyncAction,
  removeOrdersFromPendingActionsAction,
  runOrderCommandAction,
  setOrderStateTransitionWithError,
  setPendingOrderTransitionRequestFinished,
} from '@/rdx/order/actions';
import { selectOrderById } from '@/rdx/order/selectors';
import { makeOrderInfo, mapOrders } from '@/rdx/order/testing/orders';
import type { OrderCommand, OrderInfo } from '@/rdx/order/types';
import { renderInApp } from '@/screens/testing/renderInApp';
import { OrderCard, type OrderCardProps } from './OrderCard';

const start = (changes: Partial<OrderInfo>, props: Partial<OrderCardProps> = {}) => {
  const Card = () => {
    const order = useSelector((state: Parameters<typeof selectOrderById>[0]) => selectOrderById(state, '500'));
    const callbacks = { openHelpScreen: jest.fn(), openRejectOrderScreen: jest.fn() };
    return order && <OrderCard order={order} isDelayPanelOpened={false} {...callbacks} {...props} />;
  };
  const storeOrder = (order: Partial<OrderInfo>) =>
    fetchOrdersAsyncAction.success({ ordersMap: mapOrders(makeOrderInfo(order)) });
  const { store } = renderInApp(<Card />, (dispatch) => dispatch(storeOrder(changes)));
  const dispatch = (action: Parameters<typeof store.dispatch>[0]) => act(() => void store.dispatch(action));
  const readCommands = () => store.actions.filter(runOrderCommandAction.match).map(({ payload }) => payload.type);
  return { dispatch, readCommands, change: (order: Partial<OrderInfo>) => dispatch(storeOrder(order)) };
};

test('the cooking times close once the order no longer offers them', () => {
  const slideRight = jest.fn();
  const { change } = start({ delay_panel: { show_delay_panel: true } }, { isDelayPanelOpened: true, slideRight });
  expect(slideRight).not.toHaveBeenCalled();
  change({ delay_panel: { show_delay_panel: false } });
  change({ delay_panel: { show_delay_panel: false }, waiter_tip: '€1' });
  expect(slideRight).toHaveBeenCalledTimes(1);
});

describe('the button for the next step', () => {
  beforeAll(() => jest.useFakeTimers());
  afterAll(() => jest.useRealTimers());

  const inState = (type: OrderCommand['type'], is_footer_fixed: boolean): Partial<OrderInfo> => ({
    commands: [{ type, payload: { order_id: '500' } }],
    details: { ...makeOrderInfo().details, is_footer_fixed },
  });
  const accepting = inState('DO_ACCEPT', false);
  const cooking = inState('DO_FINISH_PREPARATION', true);
  const findButton = () => screen.getByTestId('components.OrderCard.ActionButtonsContainer.actionBtn');
  const tap = (pause: number) => {
    act(() => jest.advanceTimersByTime(pause));
    const spot = { pageX: 100, pageY: 100 };
    // Presses on a disabled button aren't reported, only touches.
    findButton().props.onTouchStart?.({ nativeEvent: { changedTouches: [spot] } });
    fireEvent.press(findButton(), { nativeEvent: spot });
  };

  test('can be tapped again after "Accept" has failed, but is disabled after a change until staff stop tapping', () => {
    const { change, dispatch, readCommands } = start(accepting);
    const endCommand = () => {
      dispatch(setPendingOrderTransitionRequestFinished('500'));
      dispatch(removeOrdersFromPendingActionsAction(['500']));
    };
    tap(250);
    expect(readCommands()).toEqual([]);
    tap(400);
    endCommand();
    tap(400);
    const accepted = ['DO_ACCEPT', 'DO_ACCEPT'];
    expect(readCommands()).toEqual(accepted);

    act(() => jest.advanceTimersByTime(2000));
    change(cooking);
    endCommand();
    for (let taps = 0; taps < 12; taps++) {
      tap(taps && 900);
      expect(findButton()).toBeDisabled();
    }
    act(() => jest.advanceTimersByTime(1050));
    expect(findButton()).toBeEnabled();
    tap(50);
    expect(readCommands()).toEqual(accepted);
    tap(400);
    expect(readCommands()).toEqual([...accepted, 'DO_FINISH_PREPARATION']);
  });

  test('is disabled until staff can have seen the change, also if nobody taps, and for a mouse', () => {
    const { change, readCommands } = start(accepting);
    const click = { nativeEvent: { pageX: 100, pageY: 100, pointerType: 'mouse', detail: 1 } };
    act(() => jest.advanceTimersByTime(2000));
    change(cooking);
    for (const pause of [650, 150]) {
      expect(findButton()).toBeDisabled();
      act(() => jest.advanceTimersByTime(pause));
    }
    fireEvent.press(findButton(), click);
    expect(readCommands()).toEqual(['DO_FINISH_PREPARATION']);
  });

  test('is not disabled for ever by a wet screen that reports touches beside it all the time', () => {
    const { change } = start(accepting);
    const touchBeside = (times: number) => {
      for (let touches = 0; touches < times; touches++) {
        act(() => jest.advanceTimersByTime(200));
        noteTap({ nativeEvent: { changedTouches: [{ pageX: 100, pageY: 300 }] } });
      }
    };
    touchBeside(1);
    change(cooking);
    touchBeside(25);
    expect(findButton()).toBeDisabled();
    touchBeside(5);
    expect(findButton()).toBeEnabled();
  });
});

test('the error of a failed command shows until it is cleared', () => {
  const { dispatch } = start({});
  const readNotice = () => screen.queryByText('Couldn’t update order status. Please try again');
  expect(readNotice()).toBeNull();
  dispatch(setOrderStateTransitionWithError({ orderId: '500', isErrorVisible: true }));
  expect(readNotice()).toBeOnTheScreen();
  dispatch(setOrderStateTransitionWithError({ orderId: '500', isErrorVisible: false }));
  expect(readNotice()).toBeNull();
});

test('the driver sees what to collect and where; if no map opens, the address is not logged', async () => {
  const openURL = jest.spyOn(Linking, 'openURL').mockImplementation(async (url) => {
    throw new Error(`Could not open ${url}`);
  });
  const warn = jest.spyOn(logger, 'warn').mockImplementation(() => {});
  const address = { address: 'Main 1', lat: 59.43, lng: 24.75, phone_number: '' };
  const eater = { ...makeOrderInfo().eater, address };
  const highlight = { highlight_background: true };
  start({ eater, total: { text: '€21.00', highlight }, total_price_breakdown: { final_price: '€23.50' } });
  expect(screen.getByText('Collect €23.50')).toBeOnTheScreen();
  await act(async () => void fireEvent.press(screen.getByText('View map')));
  expect(openURL.mock.calls).toEqual([['geo:59.43,24.75?q=59.43,24.75(Main 1)']]);
  expect(warn).toHaveBeenCalledTimes(1);
  expect(JSON.stringify(warn.mock.calls)).not.toContain('Main');
});

test.each([
  [7, 'Courier arrives tomorrow, 14:30'],
  [8, 'Courier arrives Jul 8, 14:30'],
])('the agreed day is part of a sentence on the card: %s July', (day, expected) => {
  jest.useFakeTimers({ now: new Date(2026, 6, 6, 12) });
  const { scheduledRegular: text_intl_id, scheduledValue: value_intl_id } = $tk.components.OrderCard.infoETA;
  start({
    scheduled_order: { pick_up_timestamp: new Date(2026, 6, day, 14, 30).getTime() / 1000, is_preparing_stage: false },
    show_info_eta: { text_intl_id, value_intl_id, client_name: null, should_hide_eta_value: false },
  });
  expect(screen.getByTestId($tid.components.OrderCard.Footer.view)).toHaveTextContent(expected);
});
