/**
 * Pairs a title with a message for each notification: a new order, being offline, the app left in
 * the background and a courier's arrival. The keys are part of the message ids, so even their
 * spelling, as in incommingOrder, must match the code that looks them up.
 */
export const notifications = {
  incommingOrder: {
    title: 'New order received',
    message: 'Click here to open app',
  },
  providerOffline: {
    title: 'You’re in offline mode',
    message: 'Looks like you’re not accepting new orders. Please change your status if you wish to accept new orders.',
  },
  reminderThatUserInBackground: {
    title: 'Please open the app',
    message: 'It looks like you closed the app. Click here to open it',
  },
  courierArrived: {
    title: 'Courier has arrived',
    message: 'The courier is waiting for the order',
  },
};
