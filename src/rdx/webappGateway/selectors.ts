/*
 * Reads from the root state whether the support screen is open.
 */
import type { RootState } from '@/rdx/allReducers';

export const selectIsWebappVisible = ({ webappGateway }: RootState) => webappGateway.isWebappVisible;
