export type OrderHistoryParamList = {
  OrderHistoryProvidersList: undefined;
  OrderHistoryOrderList: { providerId: number };
  OrderHistoryOrderDetails: { providerId: number; orderId: number };
};
