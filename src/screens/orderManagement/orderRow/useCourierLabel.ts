import { useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { selectCourierEstimatedTimeToProvider } from '@/rdx/order/selectors';
import { getCourierLabelProps } from './courierLabel';

type Seconds = ReturnType<typeof selectCourierEstimatedTimeToProvider>;

/** Every poll tells other seconds, for every courier. The label speaks of minutes, and of being late. */
const readTheSame = (one: Seconds, other: Seconds) =>
  typeof one === 'number' && typeof other === 'number'
    ? Math.ceil(one / 60) === Math.ceil(other / 60) && one < 0 === other < 0
    : one === other;

/** Who takes the order away, and when they come, by the latest poll. */
export const useCourierLabel = (orderId: string, delivery: Parameters<typeof getCourierLabelProps>[0]) => {
  const readSeconds = (state: RootState) => selectCourierEstimatedTimeToProvider(state, orderId);
  return getCourierLabelProps(delivery, useSelector(readSeconds, readTheSame));
};
