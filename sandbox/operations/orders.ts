/*
 * Turns requests about orders into calls of the rule functions. Commands go through `run`, which
 * adds the provider's flow settings and hands the change to `call.changeOrder`; the two cash
 * handlers use `call.changeOrder` directly. Rejecting an order can also change the menu, and
 * finishing the preparation can return feedback on the cooking time. The last two handlers read
 * without changing an order.
 */
import { settleCash } from '../rules/cash';
import { changeItemAvailability, checkItem } from '../rules/menuItems';
import { type CommandDetails, type OrderCommandName, partFor, runOrderCommand } from '../rules/orderCommands';
import { toOrderDetails } from '../rules/orderRecords';
import { cookingTimeFeedback } from '../rules/preparation';
import type { Call, OrderIds } from './Call';
import { cookingDurations } from './cookingDurations';
import type { AppHandlers } from './Handlers';

/**
 * Passes on the result of `changeOrder`, which `finishPreparation2` needs as the order after the
 * command.
 */
const run = (name: OrderCommandName, request: OrderIds, call: Call, details: CommandDetails = {}) => {
  const flow = call.provider(request.provider_id).info.provider_settings.order_flow_settings;
  return call.changeOrder(request, (order) => runOrderCommand(order, name, details, flow, call.now));
};

export const orders = {
  acceptOrder2: (request, call) => {
    const { delay_time_seconds, order_state_change_metadata: group } = request;
    run('acceptOrder2', request, call, { delay_time_seconds, ...group });
  },
  rejectOrder2: (request, call) => {
    const provider = call.provider(request.provider_id);
    const soldOut = request.reason_data?.out_of_stock_requests ?? [];
    // Checks the sold-out items before the command runs: if a check throws, the order is not
    // rejected and no availability changes.
    for (const { menu_item_id } of soldOut) checkItem(provider, menu_item_id);
    run('rejectOrder2', request, call, request.order_state_change_metadata);
    // Comes after the command, so a rejection that fails leaves the menu as it was.
    for (const item of soldOut) changeItemAvailability(provider, item, call.now);
  },
  startWaitingForPrepConfirmation: (request, call) => {
    run('startWaitingForPrepConfirmation', request, call, request);
  },
  confirmPreparing2: (request, call) => {
    run('confirmPreparing2', request, call);
  },
  finishPreparation2: (request, call) => {
    const group = request.order_state_change_metadata;
    const order = run('finishPreparation2', request, call, group);
    // Uses the same group as the command, so the feedback is about the part that was just
    // finished.
    const feedback = cookingTimeFeedback(order, partFor(order, group), call.now);
    return feedback ? { order_cooking_time_overlay_data: feedback } : {};
  },
  setOrderAsPickedUp2: (request, call) => {
    run('setOrderAsPickedUp2', request, call);
  },
  setOrderAsDelivered2: (request, call) => {
    run('setOrderAsDelivered2', request, call);
  },
  confirmCashPayment2: (request, call) => {
    call.changeOrder(request, (order) => settleCash(order, 'finished', call.now));
  },
  rejectCashPayment2: (request, call) => {
    call.changeOrder(request, (order) => settleCash(order, 'failed', call.now));
  },
  getAllowedCookingDurations2: (request, call) => {
    const order = call.order(request);
    // With 900 suggested seconds, the lower bound is 900, or 0 if the client may go below the
    // suggestion.
    const least = request.can_provider_decrease_cooking_duration ? 0 : order.suggestedSeconds;
    return cookingDurations(least);
  },
  // Unknown ids are ignored.
  getOrdersByIdsForProviders: ({ requests_per_provider }, call) => {
    const found = requests_per_provider.flatMap(({ provider_id, order_ids }) => {
      const { orders } = call.provider(provider_id);
      // The set drops repeated ids: [5, 5, 7] gives order 5 once, then 7.
      return [...new Set(order_ids)].flatMap((id) => orders.get(id) ?? []);
    });
    return { orders: found.flatMap((order) => toOrderDetails(order, call.now)) };
  },
} satisfies AppHandlers;
