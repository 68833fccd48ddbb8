import type { OrderInfo } from '@/rdx/order/types';
import { Text } from '@/uikit/Text/Text';

/** Why nothing more is to be done with the order. */
export const OrderRowFailReason = ({ order: { fail_reason } }: { order: OrderInfo }) => (
  <Text
    type="BodyMAccent"
    color={fail_reason?.highlight?.color}
    intlId={fail_reason?.intl_props?.intl_id}
    testID={$tid.screens.OrderManagement.OrderListRowInfo.failedReason}
  />
);
