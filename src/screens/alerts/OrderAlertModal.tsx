/** Rings for an order that nobody has seen. */
export const OrderAlertModal = () => null;
