/*
 * Renders the cooking time panel with a store and follows staff from a tap on a time to the
 * command that accepts the order. A small wrapper component holds the props, so a test can change
 * them midway as a fetch would. The tests read the recorded commands and navigation from the
 * store, and the calls to slide the panel away from a mock.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { navigateAction } from '@/rdx/navigation/slice';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { renderInApp } from '@/screens/testing/renderInApp';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { CookingTimePanel } from './CookingTimePanel';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

type Props = Partial<ComponentProps<typeof CookingTimePanel>>;

const ids = $tid.components.OrderCard.DelayDrawer;

const start = () => {
  const slideRight = jest.fn();
  // Replaced on each render of the wrapper, so that code outside the component can set its state.
  let setProps: (props: Props) => void = () => {};
  const Panel = () => {
    const [props, set] = useState<Props>({ totalPreparationTimeInSeconds: 850 });
    setProps = set;
    // New arrays on each render, as after each fetch of an order.
    const lists = { recommendedCookingDurations: [600, 900, 1200], discouragedCookingDurations: [2700, 3600] };
    return <CookingTimePanel orderId="500" slideRight={slideRight} {...lists} {...props} />;
  };
  const { store } = renderInApp(<Panel />);
  return {
    slideRight,
    // Replaces all the props set before, and does not merge them. Passing only an empty list of
    // recommended times therefore also drops the suggested 850 seconds, while lists that are not
    // passed return to the defaults.
    refetch: (props: Props) => act(() => setProps(props)),
    press: (testID: string) => {
      fireEvent.press(screen.getByTestId(testID));
      act(() => jest.advanceTimersByTime(1));
    },
    getCommands: () => store.actions.filter(runOrderCommandAction.match).map(({ payload }) => payload),
    getNavigation: () => store.actions.filter(navigateAction.match),
  };
};

/**
 * The command expected for a cooking time. In portrait a success leads to the list.
 */
const accept = (delay_time_in_seconds: number) => ({
  type: 'DO_DELAY',
  payload: { order_id: '500', delay_time_in_seconds },
  on_success_command_portrait_mode: { type: 'NAVIGATE_TO_LIST', payload: {} },
});

test('the order is accepted with the time that staff tapped, whatever a refetch suggests meanwhile', () => {
  const { refetch, press, getCommands, slideRight } = start();
  // 850 seconds is not among the times on offer, so the panel starts with 900 of 600, 900 and
  // 1200, which is 15 minutes.
  expect(screen.getByRole('radio', { checked: true })).toHaveTextContent('15');
  press(`${ids.EtaList.etaBtn}.20`);
  refetch({ totalPreparationTimeInSeconds: 600 });
  press(ids.acceptBtn);
  expect(getCommands()).toEqual([accept(1200)]);
  expect(screen.getByTestId(`${ids.acceptBtn}.loading`)).toBeDisabled();
  // Accepting a recommended time does not slide the panel out by itself, unlike confirming a
  // discouraged one.
  expect(slideRight).not.toHaveBeenCalled();
});

test('the error about missing times is readable on the dark panel', () => {
  const { refetch } = start();
  refetch({ recommendedCookingDurations: [] });
  expect(screen.getByText(/error occurred/)).toHaveStyle({ color: StaticDarkColors.content.dangerPrimary });
});

test('a discouraged time is sent only after the warning, and then the panel closes', () => {
  const { press, getCommands, getNavigation, slideRight } = start();
  const { modal, confirm, cancel } = ids.DiscouragedCookingTimeModal;
  const open = () => press(`${ids.EtaList.etaBtn}.extra`);
  open();
  press(confirm);
  // Confirming before a time is chosen sends nothing and leaves the warning open.
  expect([getCommands(), screen.queryByTestId(modal)]).toEqual([[], expect.anything()]);
  press(`${ids.EtaList.etaBtn}.60`);
  press(cancel);
  expect(screen.queryByTestId(modal)).toBeNull();
  // The 60 minutes tapped before the cancel are still chosen, so confirming now sends 3600
  // seconds.
  open();
  press(confirm);
  expect(getCommands()).toEqual([accept(3600)]);
  // Closing does both things once: it slides the panel out and navigates to the order.
  expect([slideRight.mock.calls.length, getNavigation().length, screen.queryByTestId(modal)]).toEqual([1, 1, null]);
});

test('without recommended times nothing can be chosen, but the panel can be closed', () => {
  const { refetch, press, slideRight } = start();
  // With another order and no times to offer, nothing chosen for order 500 may remain, so there is
  // no accept button.
  refetch({ orderId: '501', recommendedCookingDurations: [] });
  expect(screen.getByText('An error occurred while retrieving results.')).toBeOnTheScreen();
  expect(screen.queryByTestId(ids.acceptBtn)).toBeNull();
  press(ids.closeBtn);
  expect(slideRight).toHaveBeenCalledTimes(1);
});
