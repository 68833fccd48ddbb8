import { StyleSheet, View } from 'react-native';
import type { OrderCommand, OrderInfo, OrderStateTransitionError } from '@/rdx/order/types';
import { checkIsCashCommand } from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/selectors';
import { getActionIntlId } from '@/services/orderEngine/commandTexts';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Colors } from '@/uikit/tokens/Colors';
import { CommandButton } from './CommandButton';
import { getButtonCommands } from './getButtonCommands';
import { OrderCardActionPrimary } from './OrderCardActionPrimary';
import { useOpenCookingTimes } from './useOpenCookingTimes';

interface Props {
  order: OrderInfo;
  isInPendingState: boolean;
  /** The cooking times show beside the card. */
  isDelayPanelOpened: boolean;
  orderStateTransitionError?: OrderStateTransitionError;
  onActionButtonPress(command: OrderCommand): void;
  slideLeft?(): void;
  openHelpScreen(): void;
  openRejectOrderScreen(): void;
}

interface SecondaryProps extends Pick<ButtonProps, 'intlId' | 'disabled' | 'onPress' | 'style' | 'testID'> {
  isInPendingState: boolean;
}

const ids = $tid.components.OrderCard.ActionButtonsContainer;

const SecondaryButton = (props: SecondaryProps) => (
  <CommandButton type="Ghost" animationType="opacity" contentStyle={styles.secondary} {...props} />
);

/** Beside the cooking times, accepting happens there. */
const ButtonsBesideCookingTimes = ({ isInPendingState, openHelpScreen, openRejectOrderScreen }: Props) => (
  <View style={[styles.landscape, styles.besidePanel]} testID={ids.view}>
    <CommandButton
      type="Danger"
      intlId={$tk.screens.CancelOrder.rejectButton}
      isInPendingState={isInPendingState}
      onPress={openRejectOrderScreen}
      style={styles.equalShare}
      testID={ids.rejectBtn}
    />
    <SecondaryButton
      intlId={$tk.global.actions.getHelp}
      isInPendingState={isInPendingState}
      onPress={openHelpScreen}
      style={styles.equalShare}
      testID={ids.helpBtn}
    />
  </View>
);

const getPrimaryLabel = (order: OrderInfo, command: OrderCommand, isRecovery: boolean) => {
  if (isRecovery) return { actionLabelId: $tk.screens.Orders.tryAgain };
  const amount = order.total_price_breakdown?.final_price ?? order.total.text;
  return {
    actionLabelId: getActionIntlId(command.type, order),
    actionLabelValues: checkIsCashCommand(command) ? { value: amount } : undefined,
  };
};

/** What staff can do with the order. What is to be done next comes last in a row, and first in a column. */
export const OrderCardActions = (props: Props) => {
  const { order, isInPendingState, orderStateTransitionError, slideLeft, openHelpScreen, onActionButtonPress } = props;
  const isLandscape = useIsAppContentOrientationLandscape();
  const openCookingTimes = useOpenCookingTimes(order.full_order_id, slideLeft);
  if (isLandscape && props.isDelayPanelOpened) return <ButtonsBesideCookingTimes {...props} />;

  const style = isLandscape && styles.equalShare;
  const buttons = getButtonCommands(order, orderStateTransitionError).map(({ command, isRecovery }) => {
    const { type, disabled } = command;
    const common = { isInPendingState, disabled, style };
    if (type === 'OPEN_HELP') {
      const texts = { intlId: $tk.global.actions.getHelp, testID: ids.helpBtn };
      return <SecondaryButton key={type} {...common} {...texts} onPress={openHelpScreen} />;
    }
    if (type === 'OPEN_DELAY') {
      const texts = { intlId: $tk.global.actions.other, testID: ids.otherBtn };
      return <SecondaryButton key={type} {...common} {...texts} onPress={() => openCookingTimes(command)} />;
    }
    return (
      <OrderCardActionPrimary
        key={type}
        orderId={order.full_order_id}
        command={command}
        isInPendingState={isInPendingState}
        styles={style}
        {...getPrimaryLabel(order, command, isRecovery)}
        onActionButtonPress={onActionButtonPress}
      />
    );
  });
  return (
    <View style={isLandscape ? styles.landscape : styles.portrait} testID={ids.view}>
      {isLandscape ? buttons : buttons.reverse()}
    </View>
  );
};

const styles = StyleSheet.create({
  landscape: { flexDirection: 'row', columnGap: 16 },
  besidePanel: { paddingRight: 16 },
  portrait: { rowGap: 16 },
  equalShare: { flex: 1 },
  secondary: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.primary },
});
