/** What the screens of the history are opened with. */
export type OrderHistoryParamList = {
  OrderHistoryProvidersList: undefined;
  OrderHistoryOrderList: { providerId: number };
  OrderHistoryOrderDetails: { providerId: number; orderId: number };
};
