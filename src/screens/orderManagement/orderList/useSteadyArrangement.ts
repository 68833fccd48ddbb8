import { useLayoutEffect, useState } from 'react';
import { getTimeSinceLastTap } from '@/platform/touchables/blindTaps';

/** What is where in the list: its rows from top to bottom, and the selected one, which it scrolls into view. */
export interface Arrangement {
  /** Full order ids. */
  orderIds: readonly string[];
  selectedOrderId?: string;
}

const checkIsSame = (one: Arrangement, other: Arrangement) =>
  one.selectedOrderId === other.selectedOrderId && String(one.orderIds) === String(other.orderIds);

/** Staff who have paused for so long are probably done with the list. */
const REST_MS = 3000;
const MOMENT_MS = 100;

/**
 * Keeps every row in its place while staff work through the list: otherwise, their next tap could open another order. The place of
 * an order that has left the list stays empty. Only new orders appear at once.
 */
export const useSteadyArrangement = (latest: Arrangement, isInView: boolean) => {
  const [steady, setSteady] = useState(latest);
  useLayoutEffect(() => {
    if (checkIsSame(steady, latest)) return;
    const hasNewOrder = latest.orderIds.some((id) => !steady.orderIds.includes(id));
    const update = () => {
      if (!isInView || hasNewOrder || getTimeSinceLastTap() >= REST_MS) setSteady(latest);
    };
    update();
    const timer = setInterval(update, MOMENT_MS);
    return () => clearInterval(timer);
  }, [steady, latest, isInView]);
  return steady;
};
