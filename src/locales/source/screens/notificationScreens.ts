/**
 * Holds the English texts for the list of in-app notifications, their dialog and their settings.
 * The dialog has general buttons, and OrderDeduction adds its own under a nested buttons group.
 * Its content expects an amount and a date that are already formatted for the user's locale.
 */
export const notificationScreens = {
  inAppNotifications: {
    navTitle: 'Notifications',
    InAppNotificationList: {
      emptyList: "You don't have any notifications",
    },
    InAppNotificationDialog: {
      buttons: {
        close: 'Close',
        viewDetails: 'View details',
      },
      OrderDeduction: {
        content: '{deductionValueFormatted} has been deducted for order {orderRef}, created on {localizedDateTime}',
        buttons: {
          viewOrderHistory: 'View order history',
        },
      },
    },
  },
  NotificationSettingsScreen: {
    title: 'Notifications',
    noData: 'Error',
    shouldEnableOrderDeductionPushNotificationsToggle: 'Enable order deduction push notifications',
    shouldEnableOrderDeductionNotificationsToggle: 'Enable order deduction notifications',
  },
};
