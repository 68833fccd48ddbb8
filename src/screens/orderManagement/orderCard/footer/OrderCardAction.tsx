import { getActionIntlId } from '@/orderEngine/commandTexts';
import { checkIsCashCommand, type OrderCommand, type OrderInfo } from '@/rdx/order/types';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import type { ButtonCommand } from './getButtonCommands';
import { OrderCardActionPrimary } from './OrderCardActionPrimary';
import { SecondaryButton } from './SecondaryButton';
import { useOpenCookingTimes } from './useOpenCookingTimes';

interface Props extends ButtonCommand {
  order: OrderInfo;
  isInPendingState: boolean;
  style: ButtonProps['style'];
  onActionButtonPress(command: OrderCommand): void;
  slideLeft?(): void;
  openHelpScreen(): void;
}

const ids = $tid.components.OrderCard.ActionButtonsContainer;

const getPrimaryLabel = ({ order, command, isRecovery }: Props) => {
  if (isRecovery) return { actionLabelId: $tk.screens.Orders.tryAgain };
  const amount = order.total_price_breakdown?.final_price ?? order.total.text;
  return {
    actionLabelId: getActionIntlId(command.type, order),
    actionLabelValues: checkIsCashCommand(command) ? { value: amount } : undefined,
  };
};

/** One command of an order as its button. */
export const OrderCardAction = (props: Props) => {
  const { order, command, isInPendingState, style, onActionButtonPress, slideLeft, openHelpScreen } = props;
  const openCookingTimes = useOpenCookingTimes(order.full_order_id, slideLeft);
  const common = { isInPendingState, disabled: command.disabled, style };
  if (command.type === 'OPEN_HELP') {
    const { getHelp } = $tk.global.actions;
    return <SecondaryButton {...common} intlId={getHelp} onPress={openHelpScreen} testID={ids.helpBtn} />;
  }
  if (command.type === 'OPEN_DELAY') {
    const open = () => openCookingTimes(command);
    return <SecondaryButton {...common} intlId={$tk.global.actions.other} onPress={open} testID={ids.otherBtn} />;
  }
  return (
    <OrderCardActionPrimary
      orderId={order.full_order_id}
      command={command}
      isInPendingState={isInPendingState}
      styles={style}
      {...getPrimaryLabel(props)}
      onActionButtonPress={onActionButtonPress}
    />
  );
};
