interface OrderParams {
  /** Full order id. */
  orderId?: string;
}

/** Params of the portrait screens. They come from dispatched actions, so any of them may be missing. */
export type OrderManagementParamList = {
  OrderManagementOrderList: undefined;
  OrderManagementOrderDetails?: OrderParams;
  OrderManagementOrderDelay?: OrderParams & {
    /** Seconds, as all durations here. */
    totalPreparationTimeInSeconds?: number;
    cookingDurations?: number[] | null;
    recommendedCookingDurations?: number[];
    discouragedCookingDurations?: number[];
  };
  OrderManagementOrderHelp?: OrderParams;
};
