import { useStore } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { openOrderScreen } from '@/rdx/navigation/slice';
import { selectTotalPreparationDurationSeconds } from '@/rdx/order/selectors';
import type { OrderCommand } from '@/rdx/order/types';

/** Leads to the choice of a cooking time: a panel that slides in, or a screen of its own. */
export const useOpenCookingTimes = (orderId: string, slideLeft?: () => void) => {
  const store = useStore<RootState>();
  return ({ payload }: OrderCommand) => {
    slideLeft?.();
    const params = {
      orderId,
      totalPreparationTimeInSeconds: selectTotalPreparationDurationSeconds(store.getState(), orderId),
      cookingDurations: payload.cooking_durations,
      recommendedCookingDurations: payload.recommended_cooking_durations,
      discouragedCookingDurations: payload.discouraged_cooking_durations,
    };
    store.dispatch(openOrderScreen('OrderManagementOrderDelay', params));
  };
};
