import { selectCourierEstimatedTimeToProvider } from '@/rdx/order/selectors';
import type { OrderInfo } from '@/rdx/order/types';
import { useSelectorWithArgs } from '@/screens/navigation/useSelectorWithArgs';
import { getCourierLabelProps } from '../../orderRow/courierLabel';
import { CardHeaderSubsection } from './CardHeaderSubsection';

const caption = { intlId: $tk.components.OrderCard.courier };

/** Who takes the order away, and when they come. */
export const CourierSection = ({ order }: { order: OrderInfo }) => {
  const seconds = useSelectorWithArgs(selectCourierEstimatedTimeToProvider, order.full_order_id);
  const { partialName, ETA } = getCourierLabelProps(order.courier, seconds);
  return (
    <CardHeaderSubsection
      caption={caption}
      body={partialName}
      addition={ETA.intl_props && ETA}
      additionPlace="inside"
      testID={$tid.components.OrderCard.Header.courier}
    />
  );
};
