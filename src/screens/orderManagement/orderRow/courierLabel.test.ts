import type { CourierOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import { createMessageFormatter } from '@/foundation/translations/createMessageFormatter';
import type { ColorType } from '@/rdx/order/types';
import { getCourierLabelProps } from './useCourierLabel';

const { formatMessage } = createMessageFormatter('en-US');

test.each<[CourierOrderState | undefined, number | undefined, string | undefined, ColorType | undefined]>([
  ['accepted', 45, '1 min', undefined],
  ['accepted', 61, '2 min', undefined],
  ['accepted', 0, 'Arriving Now', undefined],
  ['accepted', -30, 'Arriving Now', 'red'],
  ['accepted', -61, '1 min late', 'red'],
  ['arrived_to_provider', 300, 'Arrived', undefined],
  ['picked_up', 300, 'Picked Up', undefined],
  ['arrived_to_provider', undefined, undefined, undefined],
  [undefined, 300, undefined, undefined],
])('a courier who is %s and %s seconds away reads %s', (courier_state, seconds, expected, color) => {
  const { ETA } = getCourierLabelProps({ partial_name: {}, courier_state }, seconds);
  const text = ETA.intl_props && formatMessage({ id: ETA.intl_props.intl_id }, ETA.intl_props.intl_values);
  expect([text, ETA.highlight?.color]).toEqual([expected, color]);
});

test.each<[CourierOrderState, number, ColorType, ColorType]>([
  ['accepted', 61, 'darkGreen', 'darkGreen'],
  ['accepted', -61, 'darkGreen', 'red'],
  ['accepted', -61, 'neutral', 'neutral'],
  ['arrived_to_provider', -61, 'darkGreen', 'darkGreen'],
])(
  '%s, %s seconds away: a label that was %s when the order was fetched is now %s',
  (courier_state, seconds, eta_highlight, now) => {
    const { ETA } = getCourierLabelProps({ partial_name: {}, courier_state, eta_highlight }, seconds);
    expect(ETA.highlight?.color).toBe(now);
  },
);
