/*
 * Picks what staff do with an order from the commands that the order itself offers. Only DO_ACCEPT
 * is left to chance and may become a rejection or a delay; other main commands are returned
 * unchanged.
 */
import type { OrderCommand, OrderInfo } from '@/rdx/order/types';
import type { Dice } from '../../../sandbox/content/dice';

const reasons = ['too_many_orders', 'device_issue', 'closed', 'items_out_of_stock'] as const;

const accept = (order: OrderInfo, plain: OrderCommand, dice: Dice): OrderCommand => {
  const order_id = order.full_order_id;
  if (dice.isOneIn(20)) {
    const reason = dice.pick(reasons);
    const reason_data = reason === 'items_out_of_stock' ? { out_of_stock_requests: [] } : {};
    return { type: 'DO_REJECT', payload: { order_id, reason, reason_data } };
  }
  const times = order.commands.find(({ type }) => type === 'OPEN_DELAY')?.payload.recommended_cooking_durations ?? [];
  const [shortest] = times;
  // Uses the first duration listed; with none on offer the order is accepted plainly. Otherwise
  // about 19 in 40 orders are delayed: half of the 19 in 20 that are not rejected.
  if (!shortest || dice.isOneIn(2)) return plain;
  return { type: 'DO_DELAY', payload: { order_id, delay_time_in_seconds: shortest } };
};

/** The next command of staff: usually that of the order's main button. Undefined while that is missing or disabled. */
export const chooseCommand = (order: OrderInfo, dice: Dice): OrderCommand | undefined => {
  const main = order.commands[1];
  if (!main || main.disabled) return undefined;
  return main.type === 'DO_ACCEPT' ? accept(order, main, dice) : main;
};
