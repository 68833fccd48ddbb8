import type { RootState } from '@/rdx/allReducers';
import { selectIsServerReachableViaPolling } from '@/rdx/order/selectors';
import {
  selectIsDarkKitchenMode,
  selectIsProviderAvailabilityInTransition,
  selectIsProviderAvailable,
} from '@/rdx/provider/selectors';

/** Whether the bar above the order screens says something about the provider. A group account's bar never does. */
export const selectShouldShowTopBar = (state: RootState) =>
  !selectIsDarkKitchenMode(state) &&
  (selectIsProviderAvailabilityInTransition(state) ||
    !selectIsProviderAvailable(state) ||
    !selectIsServerReachableViaPolling(state));
