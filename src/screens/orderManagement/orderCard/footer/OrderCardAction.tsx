import { useEffect } from 'react';
import { useDispatch, useStore } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import { getActionIntlId } from '@/orderEngine/commandTexts';
import type { RootState } from '@/rdx/allReducers';
import { openOrderScreen } from '@/rdx/navigation/slice';
import { orderPrimaryActionButtonPressedAction, orderPrimaryActionButtonShowedAction } from '@/rdx/order/actions';
import { selectIsOrderInPendingState, selectTotalPreparationDurationSeconds } from '@/rdx/order/selectors';
import { checkIsCashCommand, type OrderCommand, type OrderInfo } from '@/rdx/order/types';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { CommandButton } from './CommandButton';
import type { ButtonCommand } from './getButtonCommands';
import { SecondaryButton } from './SecondaryButton';

interface OrderCardActionPrimaryProps {
  /** Full order id. */
  orderId: string;
  command: OrderCommand;
  isInPendingState: boolean;
  styles: ButtonProps['style'];
  actionLabelId?: MessageId;
  actionLabelValues?: ButtonProps['intlValues'];
  onActionButtonPress(command: OrderCommand): void;
}

/** What is to be done next with an order. The platform is told what staff saw here and what they pressed. */
const OrderCardActionPrimary = (props: OrderCardActionPrimaryProps) => {
  const { orderId, command, isInPendingState, styles, actionLabelId, actionLabelValues, onActionButtonPress } = props;
  const dispatch = useDispatch();
  const actionName = useIntlMessage(actionLabelId, actionLabelValues) ?? '';
  // The order takes no command until the polls have confirmed the last one. A press would be lost.
  const isUnconfirmed = useSelectorWithArgs(selectIsOrderInPendingState, orderId);
  useEffect(() => {
    dispatch(orderPrimaryActionButtonShowedAction({ orderId, actionName }));
  }, [dispatch, orderId, actionName]);
  return (
    <CommandButton
      intlId={actionLabelId}
      intlValues={actionLabelValues}
      isInPendingState={isInPendingState}
      disabled={command.disabled || isUnconfirmed}
      style={styles}
      onPress={() => {
        dispatch(orderPrimaryActionButtonPressedAction({ orderId, actionName }));
        onActionButtonPress(command);
      }}
      testID={$tid.components.OrderCard.ActionButtonsContainer.actionBtn}
    />
  );
};

/** Leads to the choice of a cooking time: a panel that slides in, or a screen of its own. */
const useOpenCookingTimes = (orderId: string, slideLeft?: () => void) => {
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
