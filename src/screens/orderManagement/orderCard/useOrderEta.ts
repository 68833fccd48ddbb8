import { getFormattedTime } from '@/foundation/time/formatting';
import { getEtaColorForText } from '@/orderEngine/colors';
import { selectOrderETAToRender } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { SCHEDULED_ETA_COLOR } from '@/screens/generic/orderScreenLayout';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { useScheduledPickupDate } from '../eta/useScheduledPickupDate';
import { useTimeText } from '../eta/useTimeText';

/** The minutes until the order should be ready. A scheduled order has its agreed day and time until preparation is due. */
export const useOrderEta = ({ full_order_id, scheduled_order }: OrderInfo) => {
  const minutes = useSelectorWithArgs(selectOrderETAToRender, full_order_id);
  const pickupTimestamp = scheduled_order?.is_preparing_stage ? undefined : scheduled_order?.pick_up_timestamp;
  const day = useScheduledPickupDate(pickupTimestamp);
  const time = useTimeText(pickupTimestamp, getFormattedTime);
  return pickupTimestamp
    ? { value: time, color: SCHEDULED_ETA_COLOR, day }
    : { value: minutes, color: getEtaColorForText(minutes), day };
};
