import type { Order } from '../state/Order';
import { finishChange } from './changes';
import { courierStep } from './couriers';
import type { OrderFlow } from './orderFlow';
import { cashStep, partStep, type Step } from './platformSteps';

const stepsOf = (order: Order, flow: OrderFlow): Step[] =>
  [...order.parts.map((part) => partStep(order, part, flow)), courierStep(order), cashStep(order)].filter(
    (step) => step !== null,
  );

/** Applies all automatic steps that are due by `now`, one after another. */
export const advanceOrder = (order: Order, flow: OrderFlow, now: number): Order => {
  if (order.endedAt !== null) return order;
  const due = stepsOf(order, flow).filter(({ at }) => at <= now);
  if (due.length === 0) return order;
  const next = due.reduce((first, step) => (step.at < first.at ? step : first));
  return advanceOrder(finishChange(next.change(next.at), next.at), flow, now);
};
