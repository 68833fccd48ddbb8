import type { OrderInfo } from '@/rdx/order/types';
import { useCourierLabel } from '../../orderRow/useCourierLabel';
import { CardHeaderSubsection } from './CardHeaderSubsection';

const caption = { intlId: $tk.components.OrderCard.courier };

/** Who takes the order away, and when they come. */
export const CourierSection = ({ order }: { order: OrderInfo }) => {
  const { partialName, ETA } = useCourierLabel(order.full_order_id, order.courier);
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
