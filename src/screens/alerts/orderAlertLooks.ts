import type { MessageId } from '@/foundation/keys/messageIds';
import type { OrderAlertType } from '@/rdx/order/types';
import { Colors } from '@/uikit/tokens/Colors';

interface OrderAlertLook {
  testID: string;
  titleIntlId: MessageId;
  backgroundColor: string;
}

export const orderAlertLooks: Record<OrderAlertType, OrderAlertLook> = {
  incomingOrder: {
    testID: 'screens.IncomingOrderModal',
    titleIntlId: $tk.screens.IncmingOrderAlert.title,
    backgroundColor: Colors.bg.actionPrimary,
  },
  failedOrder: {
    testID: 'screens.FailedOrderModal',
    titleIntlId: $tk.screens.FailedOrderAlert.title,
    backgroundColor: Colors.bg.dangerPrimary,
  },
  scheduledOrder: {
    testID: 'screens.ScheduledOrderModal',
    titleIntlId: $tk.screens.ScheduledOrderAlert.title,
    backgroundColor: Colors.bg.promoPrimary,
  },
};
