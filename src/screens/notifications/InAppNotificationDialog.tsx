/** Shows one notification in full. */
export const InAppNotificationDialog = () => null;
