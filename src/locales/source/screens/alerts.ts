/*
 * Holds the English texts of alerts that interrupt the user: incoming, failed and scheduled
 * orders, an air alert and a lost connection. Texts that depend on a situation carry a context,
 * and those with placeholders also describe each value under meta. Times arrive as formatted
 * strings, while counts stay numbers because the plural rule has to evaluate them.
 */
import type { MessageTree } from '../../SourceMessage';

/**
 * The two plural titles use count to choose the wording and don't print it: 1 gives "Unaccepted
 * order", 5 gives "Unaccepted orders". English needs two forms, but the examples 1, 2, 5 and 12
 * also suit languages with more, such as Polish, where 1, 2 and 5 each take a different form. One
 * waiting order calls for thisOrderWillBeRejectedIn; with several, nextOrderWillBeRejectedIn gives
 * the time of the earliest rejection. In AirAlertModal, time is a clock time such as 12:00, unlike
 * the minutes and seconds that the status bar label counts down.
 */
export const alerts = {
  IncmingOrderAlert: {
    title: 'New Orders',
    subtitle: 'Tap anywhere to view',
    unacceptedOrders: {
      text: '{count, plural, one {Unaccepted order} other {Unaccepted orders}}',
      context: {
        location: 'Title of the overlay that alerts to incoming orders.',
        meaning: 'Says that delivery orders are waiting to be accepted.',
      },
      meta: {
        count: {
          type: 'number',
          meaning: 'Number of delivery orders that wait for confirmation.',
          examples: '1,2,5,12',
        },
      },
    },
    unacceptedScheduledOrders: {
      text: '{count, plural, one {Unaccepted scheduled order} other {Unaccepted scheduled orders}}',
      context: {
        location: 'Title of the overlay that alerts to incoming orders, when all of them are scheduled for later.',
        meaning: 'Says that scheduled orders are waiting to be accepted.',
      },
      meta: {
        count: {
          type: 'number',
          meaning: 'Number of scheduled orders that wait for confirmation.',
          examples: '1,2,5,12',
        },
      },
    },
    thisOrderWillBeRejectedIn: {
      text: 'Accept it in {timeLeft} or it will be rejected',
      context: {
        location: 'Overlay that alerts to incoming orders, when one order is waiting.',
        meaning: 'Says how much time is left to accept the order before it is rejected automatically.',
      },
      meta: {
        timeLeft: {
          type: 'string',
          meaning: 'Minutes and seconds until the order is rejected automatically.',
          examples: '3:52, 0:01, 17:52',
        },
      },
    },
    nextOrderWillBeRejectedIn: {
      text: 'An order will be rejected in {timeLeft}',
      context: {
        location: 'Overlay that alerts to incoming orders, when several orders are waiting.',
        meaning: 'Says how much time is left before the first of them is rejected automatically.',
      },
      meta: {
        timeLeft: {
          type: 'string',
          meaning: 'Minutes and seconds until the order closest to its rejection is rejected.',
          examples: '3:52, 0:01, 17:52',
        },
      },
    },
    viewOrders: {
      text: 'View orders',
      context: {
        location: 'Highlighted area of the overlay that alerts to incoming orders.',
        meaning: 'Pressing it opens the list of orders.',
      },
    },
  },
  FailedOrderAlert: {
    title: 'Orders Failed',
  },
  ScheduledOrderAlert: {
    title: 'Start preparation',
  },
  AirAlertModal: {
    title: {
      text: 'You’re offline due to an air alert',
      context: {
        location: 'Title of the full-screen dialog shown when an air alert has taken the restaurant offline.',
        meaning: 'Says why the restaurant receives no orders.',
      },
    },
    subtitle: {
      text: 'Orders not ready for pickup will be cancelled at {time} unless you go back online',
      context: {
        location: 'Text of the full-screen dialog shown when an air alert has taken the restaurant offline.',
        meaning: 'An instruction, not a button: going back online in time keeps the orders from being cancelled.',
      },
      meta: {
        time: { type: 'string', meaning: 'Time of day when the orders are cancelled (HH:mm).', examples: '12:00' },
      },
    },
  },
  NoInternetModal: {
    title: 'Trying to reconnect...',
    subtitle: 'Looks like you’ve lost your internet connection. Please check your network access.',
  },
} satisfies MessageTree;
