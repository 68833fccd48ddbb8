import type { OrderCommand, OrderInfo, OrderStateTransitionError } from '@/rdx/order/types';

export interface ButtonCommand {
  command: OrderCommand;
  /** It failed, and is offered again. */
  isRecovery: boolean;
}

/** The order's commands, with the one that failed marked or added. Once the order moves on, it is no longer offered. */
export const getButtonCommands = (
  { commands, state }: Pick<OrderInfo, 'commands' | 'state'>,
  error?: OrderStateTransitionError,
): ButtonCommand[] => {
  const failed = error?.forOrderState === state ? error.failedOrderCommand : undefined;
  const buttons = commands.map((command) => ({ command, isRecovery: command.type === failed?.type }));
  const isListed = buttons.some(({ isRecovery }) => isRecovery);
  return failed && !isListed ? [...buttons, { command: failed, isRecovery: true }] : buttons;
};
