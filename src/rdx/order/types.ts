export * from './types/OrderCommand';
export * from './types/OrderInfo';
export * from './types/OrderSliceState';
export * from './types/orderIds';
export * from './types/orderRules';
