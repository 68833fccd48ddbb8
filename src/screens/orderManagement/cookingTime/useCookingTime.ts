import { useState } from 'react';
import { type ChosenCookingTime, type CookingTimeOffer, chooseCookingTime } from './chooseCookingTime';

/** The chosen one of the offered cooking times, and the way for staff to choose another. */
export const useCookingTime = (offer: CookingTimeOffer) => {
  const [previous, setPrevious] = useState<ChosenCookingTime>();
  const chosen = chooseCookingTime(previous, offer);
  if (chosen !== previous) setPrevious(chosen);
  const tap = (duration: number) => setPrevious({ orderId: offer.orderId, duration, isTapped: true });
  return [chosen?.duration, tap] as const;
};
