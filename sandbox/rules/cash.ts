import { Refusal } from '../Refusal';
import type { Order } from '../state/Order';
import { counterCash, finishChange, withCash } from './changes';

/** Staff confirm or deny that the courier paid for the order. */
export const settleCash = (order: Order, outcome: 'finished' | 'failed', at: number): Order => {
  const state = counterCash(order);
  if (state === 'in_progress') return finishChange(withCash(order, 'pickup', outcome, at), at);
  throw new Refusal(state === outcome ? 'ALREADY_IN_THIS_STATE' : 'INVALID_TRANSITION_FOR_CURRENT_ORDER_STATE');
};
