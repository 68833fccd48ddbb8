import { answerRequest } from '../../../sandbox/http/answerRequest';
import type { Request } from '../../../sandbox/http/Request';
import { operatorOf } from '../../../sandbox/operator/Operator';
import { availabilityAt, isTakingOrders } from '../../../sandbox/rules/availability';
import { createContext } from '../../../sandbox/SandboxContext';
import { Uploads } from '../../../sandbox/state/Uploads';
import type { FakeClock } from '../FakeClock';

/** The sandbox platform without its HTTP server: requests are function calls in the same process. */
export const openPlatform = (clock: FakeClock, correctsClocks: boolean) => {
  const context = createContext({ now: () => clock.now });
  const operator = operatorOf(context);
  operator.setFlags({
    signed_in: { enable_air_alert_check_on_inactive: true, enable_time_correction: correctsClocks },
  });
  const site = { context, webRoot: '', clientEnv: {} };
  return {
    operator,
    answer: (request: Request) => answerRequest(request, site),
    readProvider: (id: number) => context.platform.provider(id),
    /** Also true in busy mode. */
    isOpen(id: number) {
      const provider = context.platform.provider(id);
      return provider !== undefined && isTakingOrders(availabilityAt(provider, context.platform.now).status);
    },
    /** An order, or an item group of a dine-in order, by its full order id. */
    findPart(orderId: string) {
      const [id, group = 1] = orderId.split('-').map(Number);
      return this.listOrders().find((order) => order.id === id)?.parts[group - 1];
    },
    listOrders: () =>
      context.platform.providerIds.flatMap((id) => [...(context.platform.provider(id)?.orders.values() ?? [])]),
    /** The uploaded analytics events, oldest first. */
    readEvents: () => context.platform.analyticsEvents.all,
    /** Frees the platform's past orders and uploads, so that only the app's own memory is compared. */
    forgetPast() {
      Object.assign(context.platform, { logEntries: new Uploads(), analyticsEvents: new Uploads() });
      for (const id of context.platform.providerIds)
        Object.assign(context.platform.provider(id) ?? {}, { history: [] });
    },
  };
};

export type SoakPlatform = ReturnType<typeof openPlatform>;
