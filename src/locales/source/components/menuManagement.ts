export const menuManagement = {
  MenuManagementHeader: {
    searchPlaceholder: 'Search placeholder',
    soldOutFilter: 'Sold out filter: {count}',
    soldOutIndefinitelyFilter: 'Sold out indefinitely filter: {count}',
    soldOutAndHiddenFilter: 'Sold out and hidden filter: {count}',
    soldOutAndHiddenTitle: 'Sold out and hidden',
    soldOutIndefinitelyTitle: 'Sold out indefinitely title',
  },
  MenuManagementAvailabilityToggle: {
    available: 'Available',
    notToday: 'Sold out today',
    nevermore: 'Sold out indefinitely',
    hidden: 'Hidden',
  },
  MenuManagementSearch: {
    queryPlaceholder: 'Query placeholder',
    placeholder: 'Search menu',
    noResultsFoundForQuery: 'No results found for',
    tryAnotherQuery: 'Try searching for something else.',
  },
};
