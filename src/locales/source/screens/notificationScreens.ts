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
        content: 'Content: {deductionValueFormatted}, {localizedDateTime}, {orderRef}',
        buttons: {
          viewOrderHistory: 'View order history',
        },
      },
    },
  },
  NotificationSettingsScreen: {
    title: 'Notifications',
    noData: 'Error',
    shouldEnableOrderDeductionPushNotificationsToggle: 'Should enable order deduction push notifications toggle',
    shouldEnableOrderDeductionNotificationsToggle: 'Enable order deduction notifications',
  },
};
