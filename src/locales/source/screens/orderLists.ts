export const orderLists = {
  Orders: {
    tryAgain: 'Try again',
  },
  IncomingOrders: {
    emptyOrders: 'Empty orders',
    totalOrderPriceLabel: 'Total: {value}',
    acceptOrderButton: 'Accept order button',
    entireMenuDiscount: 'Entire menu discount',
  },
  PreparingOrders: {
    ready: 'Ready',
    emptyOrders: 'Empty orders',
    readyForPickupOrderButton: 'Ready For Pickup',
  },
  ReadyOrders: {
    emptyOrders: 'Empty orders',
    receivedCashButton: 'Received cash button: {value}',
    alertSeen: 'Alert seen',
    pickedUp: 'Picked up',
    receivedLabel: '{value} received',
  },
  AcceptedOrders: {
    emptyOrders: 'Empty orders',
  },
  ParallelFlow: {
    IncomingOrders: {
      emptyOrders: 'Empty orders',
      totalOrderPriceLabel: 'Total: {value}',
      moveToNextStateButton: 'Accept',
      totalDiscountsLabel: 'Discounts applied: {value}',
      acceptAndPrepareParallelFlow: 'Accept and start preparing',
      acceptAndWaitNotificationParallelFlow: 'Accept for later',
    },
    AcceptedOrders: {
      emptyOrders: 'Empty orders',
      actionTaken: 'Order is accepted',
    },
    ScheduledOrders: {
      emptyOrders: 'Empty orders',
      moveToNextStateButton: 'Move to next state button',
      startPreparation: 'Start preparation',
    },
    PreparingOrders: {
      emptyOrders: 'Empty orders',
      moveToNextStateButton: 'Move to next state button',
      actionTaken: 'Action taken',
    },
    ReadyOrders: {
      emptyOrders: 'Empty orders',
      moveToNextStateButton: {
        receivedCash: 'Received {value}',
        pickedUp: 'Picked up',
        delivered: 'Delivered',
      },
      readyForPickup: 'Ready for pickup',
      delivering: 'Delivering',
    },
    FinalStateOrders: {
      emptyOrders: 'Empty orders',
    },
  },
  DineIn: {
    label: 'Dine-in',
    table: 'Table {number}',
    payLabel: 'Order was not paid via Tarv',
  },
};
