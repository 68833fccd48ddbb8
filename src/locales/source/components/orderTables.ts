/**
 * Provides the English headings, totals and row statuses of the order history table. Texts with
 * {value} include their amount, whereas the totalBreakdown labels end in a colon and leave the
 * amount to be displayed beside them.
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
