import type { Action } from '@reduxjs/toolkit';
import { isHttpClientRequestError } from '@/api/http/errors';
import { fetchOrdersAsyncAction } from '@/rdx/order/actions';

/**
 * The numbers of the orders whose request has just ended without a response. On a very slow connection, that can happen several
 * times in a row. Until the new record of an order has arrived, the checks can't expect to see the effect of a command.
 */
export const listUnfetchedOrders = (action: Action): number[] =>
  fetchOrdersAsyncAction.failure.match(action) && isHttpClientRequestError(action.payload.error)
    ? action.payload.ordersPerProvider.flatMap(({ order_ids }) => order_ids)
    : [];
