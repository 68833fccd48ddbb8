import { answerRequest } from '../../../sandbox/http/answerRequest';
import type { Request } from '../../../sandbox/http/Request';
import { operatorOf } from '../../../sandbox/operator/Operator';
import { availabilityAt, isTakingOrders } from '../../../sandbox/rules/availability';
import { createContext } from '../../../sandbox/SandboxContext';
import { Uploads } from '../../../sandbox/state/Uploads';
import type { FakeClock } from '../FakeClock';

/** The sandbox platform without its server: requests are handed over in the same process. */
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
    /** As it stood when somebody last asked for it. */
    readProvider: (id: number) => context.platform.provider(id),
    /** Also while it is busy. */
    isOpen(id: number) {
      const provider = context.platform.provider(id);
      return provider !== undefined && isTakingOrders(availabilityAt(provider, context.platform.now).status);
    },
    /** What staff accept and cook in one go, by its full order id. */
    findPart(orderId: string) {
      const [id, group = 1] = orderId.split('-').map(Number);
      return this.listOrders().find((order) => order.id === id)?.parts[group - 1];
    },
    listOrders: () =>
      context.platform.providerIds.flatMap((id) => [...(context.platform.provider(id)?.orders.values() ?? [])]),
    /** What apps told of their staff, oldest first. */
    readEvents: () => context.platform.analyticsEvents.all,
    /** Its memory is not the tablet's: past orders, and what apps uploaded. */
    forgetPast() {
      Object.assign(context.platform, { logEntries: new Uploads(), analyticsEvents: new Uploads() });
      for (const id of context.platform.providerIds)
        Object.assign(context.platform.provider(id) ?? {}, { history: [] });
    },
  };
};

export type SoakPlatform = ReturnType<typeof openPlatform>;
