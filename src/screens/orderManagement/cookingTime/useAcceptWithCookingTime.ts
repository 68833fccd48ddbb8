import { useOrderCommand } from '../useOrderCommand';

/** Accepts an order with the cooking time that staff promise. In portrait, the order list follows. */
export const useAcceptWithCookingTime = (orderId: string) => {
  const { isInPendingState, runAction } = useOrderCommand(orderId);
  const accept = (delay_time_in_seconds: number) =>
    runAction({
      type: 'DO_DELAY',
      payload: { order_id: orderId, delay_time_in_seconds },
      on_success_command_portrait_mode: { type: 'NAVIGATE_TO_LIST', payload: {} },
    });
  return { isInPendingState, accept };
};
