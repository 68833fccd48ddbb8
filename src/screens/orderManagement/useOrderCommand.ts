import { useCallback } from 'react';
import { useStore } from 'react-redux';
import { logger } from '@/foundation/logger';
import type { RootState } from '@/rdx/allReducers';
import { runOrderCommandAction, setPendingOrderTransitionRequest } from '@/rdx/order/actions';
import { selectIsOrderInPendingState, selectIsOrderTransitionRequestInPendingState } from '@/rdx/order/selectors';
import { checkOrderCommandHasLoadingIndicator, type OrderCommand } from '@/rdx/order/types';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';

/**
 * The one way in which screens run commands on an order, given by its full id. Two marks of the store are at work: one
 * makes the order's buttons wait for an answer, the other refuses further commands until the order was fetched anew.
 */
export const useOrderCommand = (orderId?: string) => {
  const store = useStore<RootState>();
  const isInPendingState = useSelectorWithArgs(selectIsOrderTransitionRequestInPendingState, orderId);

  const runAction = useCallback(
    (command: OrderCommand) => {
      // Read at the tap and not at the last display, which the second of two fast taps would come before.
      const isInFlight = selectIsOrderInPendingState(store.getState(), orderId);
      if (!orderId || isInFlight) {
        const message = 'Run Action: Order is in pending state or orderId is not provided';
        logger.warn(message, { isInPendingState: isInFlight, orderId }, 'appLog');
        return;
      }
      if (checkOrderCommandHasLoadingIndicator(command)) store.dispatch(setPendingOrderTransitionRequest(orderId));
      store.dispatch(runOrderCommandAction(command));
    },
    [store, orderId],
  );

  return { isInPendingState, runAction };
};
