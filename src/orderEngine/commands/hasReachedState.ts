import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';

type State = ExtendedProviderOrderState;

/** From the new order to the eater's door; the side exits are not on the way. */
const way: State[] = [
  'dispatch_first_init',
  'waiting_confirmation',
  'accepted',
  'waiting_preparing_confirmation',
  'preparing',
  'waiting_pickup',
  'picked_up',
  'delivered',
];

/** True when the order is where a command was to take it, or further on: it may not rest in that state for long. */
export const hasReachedState = (state: State | undefined, target: State) => {
  if (!state) return false;
  return state === target || (way.includes(target) && way.indexOf(state) > way.indexOf(target));
};
