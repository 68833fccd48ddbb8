interface OfOrder {
  /** Full order id. */
  orderId?: string;
}

/** What the screens of the portrait layout are opened with. Actions bring it, so that all of it may be missing. */
export type OrderManagementParamList = {
  OrderManagementOrderList: undefined;
  OrderManagementOrderDetails?: OfOrder;
  OrderManagementOrderDelay?: OfOrder & {
    /** Seconds, as all durations here. */
    totalPreparationTimeInSeconds?: number;
    cookingDurations?: number[] | null;
    recommendedCookingDurations?: number[];
    discouragedCookingDurations?: number[];
  };
  OrderManagementOrderHelp?: OfOrder;
};
