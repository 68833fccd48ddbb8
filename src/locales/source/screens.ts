/*
 * Merges the texts of the separate screen modules with two groups written here, OrderManagement
 * and OrderHistory, into one tree. Spreading places each module's groups at the top level, so a
 * module's name is not part of an id: the login texts are found under screens, then Login, without
 * signIn.
 */
import { alerts } from './screens/alerts';
import { appCare } from './screens/appCare';
import { notificationScreens } from './screens/notificationScreens';
import { orderActions } from './screens/orderActions';
import { orderLists } from './screens/orderLists';
import { settings } from './screens/settings';
import { signIn } from './screens/signIn';
import { support } from './screens/support';

/**
 * Group names must be unique across the modules. A spread copies only the top level, so a later
 * group with the same name replaces the earlier one whole instead of merging with it. The em tags
 * in disputeInfo belong to the message and mark the words to be emphasised.
 */
export const screens = {
  ...signIn,
  OrderManagement: {
    emptyList: 'You have no active orders',
    notSelectedMessage: 'No order selected',
    scheduledDates: {
      today: 'Today',
      tomorrow: 'Tomorrow',
    },
  },
  ...appCare,
  ...orderActions,
  ...orderLists,
  ...alerts,
  ...support,
  ...settings,
  OrderHistory: {
    title: 'Order History',
    nextPage: 'Next page',
    prevPage: 'Previous page',
    status: 'Status',
    timeDate: 'Time/Date',
    totalValue: 'Total value',
    orderId: 'Order ID',
    client: 'Client',
    clientPhone: 'Client phone #',
    courier: 'Courier',
    courierPhone: 'Courier phone #',
    clientRating: 'Client rating',
    clientComment: 'Client comment',
    clientFeedback: 'Client feedback',
    orderDetails: 'Order details',
    noOrders: 'You don’t have any orders yet',
    noOrdersInTimeWindow: 'No orders in this period',
    vatCode: 'Client VAT',
    deductionsSection: {
      title: 'Deductions',
      amountLabel: 'Amount:',
      dateLabel: 'Date:',
      reasonLabel: 'Reason:',
      commentLabel: 'Comment:',
      disputeInfo: 'You can dispute deductions in the <em>Tarv Food Partner Portal</em>',
    },
  },
  ...notificationScreens,
};
