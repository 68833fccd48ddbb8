/** All that is read of the orders. */
export * from './selectors/activeOrders';
export * from './selectors/alerts';
export * from './selectors/oneOrder';
export * from './selectors/orderLists';
export * from './selectors/preparationTime';
export * from './selectors/slice';
export * from './selectors/sorting';
