// An order is named in two ways. The platform counts its orders; the groups of a table share one number, and the app has to
// tell them apart. Nobody else converts one into the other.

/** The platform's number, as in its records and polls: 500. */
export type OrderNumber = number;

/** The full id, as the app keeps orders and as commands name them: "500", and "500-1" for a group of a table. */
export type OrderId = string;

export const toOrderNumber = (orderId: OrderId): OrderNumber => Number.parseInt(orderId, 10);

/** Of an ordinary order, or of the record that stands for all groups of a table. */
export const toOrderId = (orderNumber: OrderNumber): OrderId => String(orderNumber);

/** The numbers that are the keys of a record. */
export const listOrderNumbers = (byNumber: Record<OrderNumber, unknown>): OrderNumber[] =>
  Object.keys(byNumber).map(toOrderNumber);
