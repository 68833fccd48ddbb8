export const MenuItemStatusReminderType = {
  outOfStockIndefinitely: 'outOfStockIndefinitely',
  hidden: 'hidden',
} as const;
export type MenuItemStatusReminderType = keyof typeof MenuItemStatusReminderType;

/** Reminds of items that clients cannot order. */
export const MenuItemStatusReminder = (_: { type: MenuItemStatusReminderType }) => null;
