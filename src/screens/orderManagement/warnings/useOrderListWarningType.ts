import { useSelector } from 'react-redux';

export const OrderListWarningType = { DEVICE_TIME_DIFFERENCE: 'DEVICE_TIME_DIFFERENCE' } as const;
export type OrderListWarningType = keyof typeof OrderListWarningType;

/** The clock is no part of the store. Each poll may correct it, and changes the store, so that this is read anew. */
const findWarningType = () => (TarvAdjustedDate.isAdjusted() ? OrderListWarningType.DEVICE_TIME_DIFFERENCE : null);

/** What spoils the handling of orders just now. */
export const useOrderListWarningType = (): OrderListWarningType | null => useSelector(findWarningType);
