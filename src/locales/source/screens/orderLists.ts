/**
 * Supplies the English texts for the lists an order passes through, from incoming to completed.
 * ParallelFlow repeats several group names with its own wording, so the extra level in the path
 * decides which text is found. Inside it, moveToNextStateButton is a plain text for incoming,
 * scheduled and preparing orders but a group for ready orders, where the label depends on whether
 * cash is received, the order is picked up or it is delivered. Code that builds the id from the
 * list's name must add that last key for ready orders.
 */
export const orderLists = {
  Orders: {
    tryAgain: 'Try again',
  },
  IncomingOrders: {
    emptyOrders: 'No new orders',
    totalOrderPriceLabel: 'Total: {value}',
    acceptOrderButton: 'Accept',
    entireMenuDiscount: 'Entire menu discount',
  },
  PreparingOrders: {
    ready: 'Ready',
    emptyOrders: 'No orders in preparation',
    readyForPickupOrderButton: 'Ready For Pickup',
  },
  ReadyOrders: {
    emptyOrders: 'No orders ready for pickup',
    receivedCashButton: 'Received {value}',
    alertSeen: 'Confirm order',
    pickedUp: 'Picked up',
    receivedLabel: '{value} received',
  },
  AcceptedOrders: {
    emptyOrders: 'No accepted orders',
  },
  ParallelFlow: {
    IncomingOrders: {
      emptyOrders: 'No incoming orders',
      totalOrderPriceLabel: 'Total: {value}',
      moveToNextStateButton: 'Accept',
      totalDiscountsLabel: 'Discounts applied: {value}',
      acceptAndPrepareParallelFlow: 'Accept and start preparing',
      acceptAndWaitNotificationParallelFlow: 'Accept for later',
    },
    AcceptedOrders: {
      emptyOrders: 'No accepted orders',
      actionTaken: 'Order is accepted',
    },
    ScheduledOrders: {
      emptyOrders: 'No scheduled orders',
      moveToNextStateButton: 'Start preparing',
      startPreparation: 'Start preparation',
    },
    PreparingOrders: {
      emptyOrders: 'No orders in preparation',
      moveToNextStateButton: 'Ready for pickup',
      actionTaken: 'Order is ready',
    },
    ReadyOrders: {
      emptyOrders: 'No orders ready for pickup',
      moveToNextStateButton: {
        receivedCash: 'Received {value}',
        pickedUp: 'Picked up',
        delivered: 'Delivered',
      },
      readyForPickup: 'Ready for pickup',
      delivering: 'Delivering',
    },
    FinalStateOrders: {
      emptyOrders: 'No completed orders',
    },
  },
  DineIn: {
    label: 'Dine-in',
    table: 'Table {number}',
    payLabel: 'Order was not paid via Tarv',
  },
};
