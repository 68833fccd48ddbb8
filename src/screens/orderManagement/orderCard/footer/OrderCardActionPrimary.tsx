import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import { orderPrimaryActionButtonPressedAction, orderPrimaryActionButtonShowedAction } from '@/rdx/order/actions';
import { selectIsOrderInPendingState } from '@/rdx/order/selectors';
import type { OrderCommand } from '@/rdx/order/types';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { CommandButton } from './CommandButton';

interface Props {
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
export const OrderCardActionPrimary = (props: Props) => {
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
