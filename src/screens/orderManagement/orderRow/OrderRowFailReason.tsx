import type { OrderInfo } from '@/rdx/order/types';
import { Text } from '@/uikit/Text/Text';
import { toTextProps } from './toTextProps';

/** Why nothing more is to be done with the order. */
export const OrderRowFailReason = ({ reason }: { reason: NonNullable<OrderInfo['fail_reason']> }) => (
  <Text
    type="BodyMAccent"
    color={reason.highlight?.color}
    {...toTextProps(reason)}
    testID={$tid.screens.OrderManagement.OrderListRowInfo.failedReason}
  />
);
