import ringingBell from '@/assets/animations/ringingBell.json';
import warningTriangle from '@/assets/animations/warningTriangle.json';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { LottieAnimation } from '@/platform/lottie/contract';
import type { OrderAlertType } from '@/rdx/order/types';
import { Colors } from '@/uikit/tokens/Colors';

export interface OrderAlertLook {
  testID: string;
  titleIntlId: MessageId;
  animation: LottieAnimation;
  backgroundColor: string;
}

export const orderAlertLooks: Record<OrderAlertType, OrderAlertLook> = {
  incomingOrder: {
    testID: 'screens.IncomingOrderModal',
    titleIntlId: $tk.screens.IncmingOrderAlert.title,
    animation: ringingBell,
    backgroundColor: Colors.bg.actionPrimary,
  },
  failedOrder: {
    testID: 'screens.FailedOrderModal',
    titleIntlId: $tk.screens.FailedOrderAlert.title,
    animation: warningTriangle,
    backgroundColor: Colors.bg.dangerPrimary,
  },
  scheduledOrder: {
    testID: 'screens.ScheduledOrderModal',
    titleIntlId: $tk.screens.ScheduledOrderAlert.title,
    animation: ringingBell,
    backgroundColor: Colors.bg.promoPrimary,
  },
};
