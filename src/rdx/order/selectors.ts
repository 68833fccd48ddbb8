export * from './selectors/alerts';
export * from './selectors/commands';
export * from './selectors/oneOrder';
export * from './selectors/orderLists';
