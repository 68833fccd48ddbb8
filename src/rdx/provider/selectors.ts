export * from './selectors/appLocalOrderState';
export * from './selectors/availability';
export * from './selectors/infos';
export * from './selectors/orderFlow';
export * from './selectors/providerList';
