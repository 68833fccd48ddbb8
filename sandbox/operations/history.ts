/*
 * Reads a provider's past orders and stores the ratings of their couriers.
 */
import { Refusal } from '../Refusal';
import { historyBetween, historyPages } from '../rules/orderHistory';
import type { AppHandlers } from './Handlers';

export const history = {
  getOrderHistoryPages2: (request, call) => historyPages(call.provider(request.provider_id).history, request),
  getOrderHistoryDetails2: ({ provider_id, start, end }, call) => ({
    orders: historyBetween(call.provider(provider_id).history, start, end),
  }),
  rateCourier: ({ provider_id, order_id, courier_id, rating }, call) => {
    const provider = call.provider(provider_id);
    const rated = provider.history.find((order) => order.order_id === order_id);
    // An unknown order yields undefined here, so one comparison refuses both a wrong order and a
    // wrong courier.
    if (rated?.courier.courier_id !== courier_id) throw new Refusal('NOT_EXISTS');
    // Copies the list and the rated order; a second rating replaces the first.
    provider.history = provider.history.map((order) =>
      order === rated ? { ...rated, courier: { ...rated.courier, provider_rating: rating } } : order,
    );
  },
} satisfies AppHandlers;
