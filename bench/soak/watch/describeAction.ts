/*
 * Turns an action into one line of text: its type, followed by a summary of its payload. Actions
 * that carry orders have their own branches, which reduce the payload to order numbers, states or
 * a command; other payloads fall through to a general rule that keeps only simple values.
 */
import type { Action } from '@reduxjs/toolkit';
import type { OrdersPerProvider } from '@/api/contract/records/polling';
import {
  announcePollingResponse,
  fetchOrdersAsyncAction,
  runOrderCommandAction,
  updatePollingMapFromAnnouncePollingResponse,
} from '@/rdx/order/actions';

const listIds = (ordersPerProvider: OrdersPerProvider) =>
  ordersPerProvider.flatMap(({ order_ids }) => order_ids).join();

const { request, success, failure } = fetchOrdersAsyncAction;

/** A short text about the payload, mainly about its orders. Complete payloads would fill the memory. */
const describePayload = (action: Action & { payload?: unknown }): string => {
  if (announcePollingResponse.match(action)) {
    const { changedOrderIds, current } = action.payload;
    return changedOrderIds.allIds.map((id) => `${id} ${current.map[id]?.provider_state}`).join();
  }
  // Has to come before the general rule, which would otherwise list the simple values of this
  // payload.
  if (updatePollingMapFromAnnouncePollingResponse.match(action)) return '';
  if (request.match(action)) return listIds(action.payload.ordersPerProvider);
  if (failure.match(action)) return `${listIds(action.payload.ordersPerProvider)} ${action.payload.error}`;
  if (success.match(action)) {
    return Object.values(action.payload.ordersMap)
      .map(({ full_order_id, state }) => `${full_order_id} ${state}`)
      .join();
  }
  if (runOrderCommandAction.match(action)) return `${action.payload.type} ${action.payload.payload.order_id ?? ''}`;
  const { payload } = action;
  if (typeof payload === 'string' || Array.isArray(payload)) return String(payload);
  if (typeof payload !== 'object' || payload === null) return '';
  // Nested objects, arrays and null are left out, but errors stay because they convert to readable
  // text. For example, { id: 7, isManual: true, order: {} } becomes "id: 7, isManual: true".
  const known = Object.entries(payload).filter(([, value]) => typeof value !== 'object' || value instanceof Error);
  return known.map(([name, value]) => `${name}: ${value}`).join(', ');
};

export const describeAction = (action: Action) => `${action.type} ${describePayload(action)}`;
