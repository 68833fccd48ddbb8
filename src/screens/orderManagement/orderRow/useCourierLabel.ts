import { useSelector } from 'react-redux';
import type { CourierOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { RootState } from '@/rdx/allReducers';
import { selectCourierEstimatedTimeToProvider } from '@/rdx/order/selectors';
import type { ColorType, OrderDisplayText } from '@/rdx/order/types';

type MessageReference = NonNullable<OrderDisplayText['intl_props']>;

const { arrived, pickedUp, arrivingNow, expectedTimeInMin, expectedTimeInMinLate } =
  $tk.components.OrderCourierArrivalTimeLabel;

/** Takes whole minutes, rounded up: a courier who is less than a minute late is still shown as arriving now. */
const getCourierStateLabel = (state: CourierOrderState, minutes: number): MessageReference => {
  if (state === 'arrived_to_provider') return { intl_id: arrived };
  if (state === 'picked_up') return { intl_id: pickedUp };
  if (minutes > 0) return { intl_id: expectedTimeInMin, intl_values: { value: minutes } };
  if (minutes < 0) return { intl_id: expectedTimeInMinLate, intl_values: { value: -minutes } };
  return { intl_id: arrivingNow };
};

const checkTextColorForLateCourier = (state: CourierOrderState | undefined, seconds: number): ColorType | undefined =>
  state && seconds < 0 ? 'red' : undefined;

interface Delivery {
  partial_name: OrderDisplayText;
  courier_state?: CourierOrderState;
  eta_highlight?: ColorType;
}

const getColor = ({ courier_state, eta_highlight }: Delivery, seconds: number) => {
  // The colour dates from the last fetch of the order. The courier may have become late since then.
  const isOutdated = eta_highlight === 'darkGreen' && courier_state === 'accepted' && seconds < 0;
  const color = isOutdated ? undefined : eta_highlight;
  return color ?? checkTextColorForLateCourier(courier_state, seconds);
};

/** The courier's name and arrival time. `seconds` is the estimate of the latest poll, if there is one. */
export const getCourierLabelProps = (delivery: Delivery, seconds: number | null | undefined) => {
  const { partial_name, courier_state, eta_highlight } = delivery;
  const isKnown = courier_state !== undefined && typeof seconds === 'number';
  const ETA: OrderDisplayText = {
    intl_props: isKnown ? getCourierStateLabel(courier_state, Math.ceil(seconds / 60)) : undefined,
    highlight: { color: isKnown ? getColor(delivery, seconds) : eta_highlight },
  };
  return { partialName: partial_name, ETA };
};

type Seconds = ReturnType<typeof selectCourierEstimatedTimeToProvider>;

/** Every poll changes the seconds. The label only depends on the minutes, and on whether the courier is late. */
const isSameLabel = (one: Seconds, other: Seconds) =>
  typeof one === 'number' && typeof other === 'number'
    ? Math.ceil(one / 60) === Math.ceil(other / 60) && one < 0 === other < 0
    : one === other;

/** The courier's name, and their arrival time according to the latest poll. */
export const useCourierLabel = (orderId: string, delivery: Parameters<typeof getCourierLabelProps>[0]) => {
  const readSeconds = (state: RootState) => selectCourierEstimatedTimeToProvider(state, orderId);
  return getCourierLabelProps(delivery, useSelector(readSeconds, isSameLabel));
};
