import { screen } from '@testing-library/react-native';
import { makeOrderInfo } from '@/rdx/order/testing/orders';
import { renderInApp } from '@/screens/testing/renderInApp';
import { OrderCookingTimeFeedbackOverlay } from './OrderCookingTimeFeedbackOverlay';

const draw = (how: string, diffSeconds: number) =>
  renderInApp(
    <OrderCookingTimeFeedbackOverlay
      order={makeOrderInfo()}
      isEarly={how === 'early'}
      isLate={how === 'late'}
      diffSeconds={diffSeconds}
      onConfirm={() => {}}
    />,
  );

test.each([
  ['late', 89, 'Order prepared 1 minutes late'],
  ['late', 90, 'Order prepared 2 minutes late'],
  ['early', 600, 'Order prepared 10 minutes too early'],
])('an order that was %s by %s seconds', (how, diffSeconds, title) => {
  draw(how, diffSeconds);
  expect(screen.getByText(title)).toBeOnTheScreen();
});

test('an order that was off by less than half a minute is worth no word', () => {
  draw('late', 29);
  expect(screen.queryByText(/Order prepared/)).toBeNull();
});
