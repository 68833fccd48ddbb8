import { getFormattedTime } from '@/foundation/time/formatting';
import { getEtaColorForText } from '@/orderEngine/colors';
import { selectOrderETAToRender } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { SCHEDULED_ETA_COLOR } from '@/screens/generic/orderScreenLayout';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { useScheduledPickupDate } from '../eta/useScheduledPickupDate';

/** The minutes until the order is to be ready or, until the kitchen has to begin, the agreed day and time. */
export const useOrderEta = ({ full_order_id, scheduled_order }: OrderInfo) => {
  const minutes = useSelectorWithArgs(selectOrderETAToRender, full_order_id);
  const pickupTimestamp = scheduled_order?.is_preparing_stage ? undefined : scheduled_order?.pick_up_timestamp;
  const day = useScheduledPickupDate(pickupTimestamp);
  return pickupTimestamp
    ? { value: getFormattedTime(pickupTimestamp), color: SCHEDULED_ETA_COLOR, day }
    : { value: minutes, color: getEtaColorForText(minutes), day };
};
