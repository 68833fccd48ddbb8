import { useSelector } from 'react-redux';
import { convertSecondsToMinutes } from '@/foundation/time/convertSecondsToMinutes';
import { selectCookingTimeFeedbackInfo, selectShouldShowCookingTimeFeedbackOverlay } from '@/rdx/order/selectors';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';

/** What staff are to be told about the time that this order took; less than half a minute is not worth a word. */
export const useDueFeedback = (orderId?: string) => {
  const isDue = useSelectorWithArgs(selectShouldShowCookingTimeFeedbackOverlay, orderId);
  const info = useSelector(selectCookingTimeFeedbackInfo);
  if (!isDue || !info || convertSecondsToMinutes(info.orderDiffSeconds) === 0) return null;
  const { isOrderEarly: isEarly = false, isOrderLate: isLate = false, orderDiffSeconds: diffSeconds } = info;
  return { isEarly, isLate, diffSeconds };
};
