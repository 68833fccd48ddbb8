/** Whom to call about an order, as a screen of its own. */
export const OrderHelp = () => null;
