/**
 * Holds the English texts of two reminders, one for items sold out indefinitely and one for hidden
 * items. Both have a title, a message, separate AppV2 wording and buttons to check the items, skip
 * or open the menu. The AppV2 titles include the number, so 4 gives "Hidden: 4".
 */
export const stockReminders = {
  OutOfStockReminder: {
    message: 'Message',
    title: 'Title',
    description: 'Description: {value}',
    numberOfOutOfStockItems: ' {value} {value, plural, one {item} other {items}} ',
    checkSoldOutItems: 'Check sold out items',
    skip: 'Skip',
    openMenu: 'Open menu',
    titleAppV2: 'Sold out indefinitely: {value}',
    descriptionAppV2: 'You have this amount of items marked as sold out indefinitely',
  },
  HiddenItemsReminder: {
    title: 'Title',
    message: 'Message',
    titleAppV2: 'Hidden: {value}',
    descriptionAppV2: 'You have this amount of items marked as hidden.',
    checkHiddenItems: 'Check hidden items',
    skip: 'Skip',
    openMenu: 'Open menu',
    outOfStockToHiddenNotice:
      'Items that are indefinitely out of stock for more than 14 days automatically become hidden.',
  },
};
