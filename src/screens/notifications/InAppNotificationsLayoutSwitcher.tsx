/** The list of notifications. */
export const InAppNotificationsLayoutSwitcher = () => null;
