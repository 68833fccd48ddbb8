/**
 * Supplies the English wording for browsing a menu by availability, searching it, and reminding
 * the restaurant of items that are sold out indefinitely or hidden. The filter labels take a
 * count: 3 turns the first into "Show sold out items (3)". noResultsFoundForQuery has no
 * placeholder, so the searched words have to be displayed next to it.
 */
export const menuManagement = {
  MenuManagementHeader: {
    searchPlaceholder: 'Search by item or ingredient',
    soldOutFilter: 'Show sold out items ({count})',
    soldOutIndefinitelyFilter: 'Show items sold out indefinitely ({count})',
    soldOutAndHiddenFilter: 'Show sold out and hidden items ({count})',
    soldOutAndHiddenTitle: 'Sold out and hidden',
    soldOutIndefinitelyTitle: 'Sold out indefinitely',
  },
  MenuManagementAvailabilityToggle: {
    available: 'Available',
    notToday: 'Sold out today',
    nevermore: 'Sold out indefinitely',
    hidden: 'Hidden',
  },
  MenuManagementSearch: {
    queryPlaceholder: 'Search',
    placeholder: 'Search menu',
    noResultsFoundForQuery: 'No results found for',
    tryAnotherQuery: 'Try searching for something else.',
  },
};

/**
 * Both message texts say "this amount" without a placeholder, so the number must appear beside
 * them, while titleAppV2 carries it as {value}. numberOfOutOfStockItems picks its noun by plural
 * rule: 1 gives "1 item", 0 or 5 gives "0 items" or "5 items", with a space kept at either end.
 * The 14 days are fixed wording and don't follow any setting.
 */
export const stockReminders = {
  OutOfStockReminder: {
    message: 'You have this amount of items marked as sold out indefinitely',
    title: 'Sold out indefinitely',
    description:
      'Items on your menu that are sold out indefinitely: {value}. Please check if any of them need to be updated.',
    numberOfOutOfStockItems: ' {value} {value, plural, one {item} other {items}} ',
    checkSoldOutItems: 'Check sold out items',
    skip: 'Skip',
    openMenu: 'Open menu',
    titleAppV2: 'Sold out indefinitely: {value}',
    descriptionAppV2: 'You have this amount of items marked as sold out indefinitely',
  },
  HiddenItemsReminder: {
    title: 'Hidden',
    message: 'You have this amount of items marked as hidden.',
    titleAppV2: 'Hidden: {value}',
    descriptionAppV2: 'You have this amount of items marked as hidden.',
    checkHiddenItems: 'Check hidden items',
    skip: 'Skip',
    openMenu: 'Open menu',
    outOfStockToHiddenNotice:
      'Items that are indefinitely out of stock for more than 14 days automatically become hidden.',
  },
};
