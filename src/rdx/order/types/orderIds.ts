// Orders have two kinds of ids. The groups of a table share one order number, so the app needs a full id for each of them.
// Convert between the two only with the functions below.

/** The platform's number, as in its records and polls: 500. */
export type OrderNumber = number;

/** The full id, used by the store and by commands: "500", or "500-1" for a group of a table. */
export type OrderId = string;

export const toOrderNumber = (orderId: OrderId): OrderNumber => Number.parseInt(orderId, 10);

/** Only for ordinary orders, and for the base record of a table. */
export const toOrderId = (orderNumber: OrderNumber): OrderId => String(orderNumber);

export const listOrderNumbers = (byNumber: Record<OrderNumber, unknown>): OrderNumber[] =>
  Object.keys(byNumber).map(toOrderNumber);
