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
