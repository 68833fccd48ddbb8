import { useState } from 'react';
import { getClosestNumberInArray } from '@/foundation/collections/getClosestNumberInArray';
import { useOrderCommand } from '@/screens/orderManagement/useOrderCommand';

/** Accepts an order with a cooking time. In portrait, staff then return to the order list. */
export const useAcceptWithCookingTime = (orderId: string) => {
  const { isInPendingState, runAction } = useOrderCommand(orderId);
  const accept = (delay_time_in_seconds: number) =>
    runAction({
      type: 'DO_DELAY',
      payload: { order_id: orderId, delay_time_in_seconds },
      on_success_command_portrait_mode: { type: 'NAVIGATE_TO_LIST', payload: {} },
    });
  return { isInPendingState, accept };
};

export interface CookingTimeOffer {
  /** Full order id. */
  orderId: string;
  /** Seconds, as all durations here. */
  durations: readonly number[];
  /** Missing or 0 when the platform suggests none. */
  suggestedDuration?: number;
}

export interface ChosenCookingTime {
  orderId: string;
  duration: number;
  /** Staff chose it themselves. */
  isTapped: boolean;
}

/**
 * Returns the chosen time after a change of the offer. A time that staff tapped stays chosen until it is no longer offered
 * or another order is shown. An offer without times changes nothing, because the times may be unavailable for a moment.
 */
export const chooseCookingTime = (
  previous: ChosenCookingTime | undefined,
  { orderId, durations, suggestedDuration }: CookingTimeOffer,
): ChosenCookingTime | undefined => {
  const kept = previous?.orderId === orderId ? previous : undefined;
  const [first, ...others] = durations;
  if (first === undefined) return kept;
  const isOffered = kept !== undefined && durations.includes(kept.duration);
  if (isOffered && (kept.isTapped || !suggestedDuration)) return kept;
  if (!suggestedDuration) return undefined;
  const duration = getClosestNumberInArray([first, ...others], suggestedDuration);
  return kept?.duration === duration ? kept : { orderId, duration, isTapped: false };
};

/** Returns the chosen cooking time, and a function to choose another one. */
export const useCookingTime = (offer: CookingTimeOffer) => {
  const [previous, setPrevious] = useState<ChosenCookingTime>();
  const chosen = chooseCookingTime(previous, offer);
  if (chosen !== previous) setPrevious(chosen);
  const tap = (duration: number) => setPrevious({ orderId: offer.orderId, duration, isTapped: true });
  return [chosen?.duration, tap] as const;
};
