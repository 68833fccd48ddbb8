import { useLayoutEffect, useRef, useState } from 'react';
import { getTimeSinceLastTap } from '@/platform/touchables/blindTaps';

/** Staff who have paused for so long are probably done with the list. */
const REST_MS = 3000;
/** In a long rush, or with a wet screen, there is no such pause. */
const LONGEST_WAIT_MS = 30_000;
const MOMENT_MS = 100;

/**
 * Keeps the list as it is while staff work through it: otherwise, their next tap could open another order than the one they saw
 * there. An order that has left the list keeps its place, too. A new order must not wait, so it updates the list at once.
 */
export const useSteadyRows = (latestIds: readonly string[], isInView: boolean) => {
  const [orderIds, setOrderIds] = useState(latestIds);
  const isOutdated = String(latestIds) !== String(orderIds);
  const outdatedSince = useRef(0);
  useLayoutEffect(() => {
    if (isOutdated) outdatedSince.current = performance.now();
  }, [isOutdated]);
  useLayoutEffect(() => {
    if (!isOutdated) return;
    const hasNewOrder = latestIds.some((id) => !orderIds.includes(id));
    const update = () => {
      const hasWaitedLong = performance.now() - outdatedSince.current >= LONGEST_WAIT_MS;
      if (!isInView || hasNewOrder || hasWaitedLong || getTimeSinceLastTap() >= REST_MS) setOrderIds(latestIds);
    };
    update();
    const timer = setInterval(update, MOMENT_MS);
    return () => clearInterval(timer);
  }, [isOutdated, latestIds, orderIds, isInView]);
  return orderIds;
};
