import { filter, map } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { fetchOrdersAsyncAction, playSoundAction } from '@/rdx/order/actions';
import { isTakeawayScheduledOrder, type OrderInfo } from '@/rdx/order/types';

const hasBecomeDue = (order: OrderInfo) =>
  isTakeawayScheduledOrder(order) && order.state === 'waiting_preparing_confirmation' && order.has_new_state;

/**
 * Tells staff to start a scheduled takeaway order. If its time came while the app wasn't running, the order already has this
 * state when it is first fetched. For other scheduled orders, `runAutomaticActionsEpic` plays the sound.
 */
export const announceStartEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(fetchOrdersAsyncAction.success),
    filter(({ payload }) => Object.values(payload.ordersMap).some(hasBecomeDue)),
    map(() => playSoundAction({ sound: 'startPrepBeep' })),
  );
