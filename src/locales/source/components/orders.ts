/**
 * Gathers the English texts of an order: its card with payment warnings and arrival times, the
 * history table, courier feedback and the urgent shutdown dialog. The three exported trees are
 * independent constants with no shared state. Several card texts are fragments meant to be joined.
 * infoETA.value starts with a space and scheduledValue with a comma, so "Courier arrives in" plus
 * 12 reads "Courier arrives in 12 min", and "Courier arrives" plus 18:30 reads "Courier arrives,
 * 18:30". Trimming those leading characters would run the parts together.
 */
export const orderCard = {
  OrderCard: {
    emptyBasketMessage: 'We couldn’t load the items of this order. Please contact support',
    orderConfirmed: 'Order confirmed',
    courier: 'Courier',
    courierNotAssigned: 'Not assigned',
    courierNotAssignedAppV2: 'Courier not assigned',
    client: 'Client',
    order: 'Order {id}',
    clientInfo: 'Client info',
    viewMap: 'View map',
    collectCash: 'Collect {value}',
    totalBreakdown: {
      subTotal: 'Sub Total:',
      smallOrderFee: 'Small order fee:',
      deliveryFee: 'Delivery fee:',
      serviceFee: 'Service fee:',
      total: 'Total:',
    },
    warnings: {
      tarvPayment: "Tarv payment: don't take money",
      cashPayment: "Cash payment: don't forget to take money",
      alcoOrder: "Order contains alcoholic items: check the client's age",
      pickupOrder: 'Pickup order: mark it as picked up once the client collects it',
    },
    infoETA: {
      regular: 'Courier arrives in',
      pickup: '{client} arrives in',
      scheduledRegular: 'Courier arrives',
      scheduledPickup: '{client} arrives',
      deferredPreparationNoCourier: 'No couriers nearby',
      deferredPreparationNoCourierV2: 'No couriers nearby, please wait with preparation',
      ownDelivery: 'Deliver in',
      ownDeliveryScheduled: 'Deliver',
      value: ' {value} min',
      scheduledValue: ', {value}',
      scheduledOrderLabel: 'Scheduled Order',
    },
    vatCode: 'VAT',
    tips: 'Tips',
  },
  OrderCourierArrivalTimeLabel: {
    arrived: 'Arrived',
    pickedUp: 'Picked Up',
    arrivingNow: 'Arriving Now',
    expectedTimeInMin: '{value} min',
    expectedTimeInMinLate: '{value} min late',
  },
  OrderDueTimeLabel: {
    dueAt: 'Due by {value}',
    dueInMin: '{value} min',
  },
  OrderMenuItemOption: {
    nameAndPrice: '{name} ({price})',
  },
};

/**
 * In OrderHistoryTableSectionItem, total and totalBreakdown.total are different messages: the
 * first needs a value, as in "Total: 25", the second is a bare label for the last line of the
 * breakdown. Swapping them loses the amount or leaves a placeholder unfilled.
 */
export const orderTables = {
  OrderHistoryHeader: {
    title: 'Order history',
    subtitle: '(last 30 days)',
  },
  OrderHistoryTableHeader: {
    status: 'Status',
    order: 'Order',
    customer: 'Customer',
    courier: 'Courier',
    paid: 'Paid',
  },
  OrderHistoryTableSection: {
    count: 'Total orders: {value}',
    price: 'Total sales: {value}',
  },
  OrderHistoryTableSectionItem: {
    total: 'Total: {value}',
    totalBreakdown: {
      subTotal: 'Sub Total:',
      smallOrderFee: 'Small order fee:',
      deliveryFee: 'Delivery fee:',
      serviceFee: 'Service fee:',
      total: 'Total:',
    },
  },
  OrderRow: {
    status: {
      done: 'Done',
    },
  },
  FailedOrderRow: {
    rejected: 'Rejected',
    failed: 'Failed',
    didNotRespond: 'Did not respond',
  },
};

/**
 * The keys from rudeBehaviour to wrongVehicleType are the answers to issueQuestion, and describe
 * invites free text. EmergencyModal.description promises three effects, namely cancelling incoming
 * orders, cancelling those awaiting preparation and going offline, so it must stay in step with
 * what the shutdown does.
 */
export const feedback = {
  CourierFeedback: {
    sorry: 'Sorry to hear that',
    issueQuestion: 'What was the issue?',
    rudeBehaviour: 'Rude behaviour',
    missingBag: 'Missing delivery bag',
    arrivedLate: 'Arrived too late',
    arrivedEarly: 'Arrived too early',
    tookWrongOrder: 'Took wrong order',
    partLeftBehind: 'Part of the order was left behind',
    wrongVehicleType: 'Wrong kind of vehicle',
    describe: 'Describe your experience',
    submit: 'Submit review',
    thanks: '💚 Thank you for the feedback!',
  },
  EmergencyModal: {
    title: 'Urgent shutdown!',
    description: 'Cancel all incoming and awaiting preparation orders and go offline',
  },
};
