import { useCallback } from 'react';
import { useStore } from 'react-redux';
import { logger } from '@/foundation/logger';
import type { RootState } from '@/rdx/allReducers';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { selectIsOrderInPendingState, selectIsOrderTransitionRequestInPendingState } from '@/rdx/order/selectors';
import type { OrderCommand } from '@/rdx/order/types';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';

/**
 * All screens run commands on an order through this hook. `isInPendingState` is true while the order's buttons have to be
 * disabled. `runAction` ignores further commands for a little longer: until the last one is finished.
 */
export const useOrderCommand = (orderId?: string) => {
  const store = useStore<RootState>();
  const isInPendingState = useSelectorWithArgs(selectIsOrderTransitionRequestInPendingState, orderId);

  const runAction = useCallback(
    (command: OrderCommand) => {
      // Read from the store, not from the last render: the second of two quick taps can come before the next render.
      const isInFlight = selectIsOrderInPendingState(store.getState(), orderId);
      if (!orderId || isInFlight) {
        const message = 'Run Action: Order is in pending state or orderId is not provided';
        logger.warn(message, { isInPendingState: isInFlight, orderId }, 'appLog');
        return;
      }
      store.dispatch(runOrderCommandAction(command));
    },
    [store, orderId],
  );

  return { isInPendingState, runAction };
};
