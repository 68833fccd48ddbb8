import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { getActionIntlId } from '@/orderEngine/commandTexts';
import { useIsTapTooSoon } from '@/platform/touchables/blindTaps';
import type { RootState } from '@/rdx/allReducers';
import { openOrderScreen } from '@/rdx/navigation/slice';
import { orderPrimaryActionButtonPressedAction, orderPrimaryActionButtonShowedAction } from '@/rdx/order/actions';
import { selectIsOrderInPendingState, selectTotalPreparationDurationSeconds } from '@/rdx/order/selectors';
import {
  checkIsCashCommand,
  getAmountToPay,
  type OrderCommand,
  type OrderInfo,
  type OrderStateTransitionError,
} from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { CommandButton } from './CommandButton';

interface Props {
  order: OrderInfo;
  isInPendingState: boolean;
  /** The cooking times show beside the card. */
  isDelayPanelOpened: boolean;
  orderStateTransitionError?: OrderStateTransitionError;
  /** Staff may still be tapping on an earlier command. */
  isNextStepNew: boolean;
  onActionButtonPress(command: OrderCommand): void;
  slideLeft?(): void;
  openHelpScreen(): void;
  openRejectOrderScreen(): void;
}

const ids = $tid.components.OrderCard.ActionButtonsContainer;

interface ButtonCommand {
  command: OrderCommand;
  /** The command failed, and the button retries it. */
  isRecovery: boolean;
}

/** The order's commands. One that failed is marked, or added if missing, for as long as the order stays in that state. */
const getButtonCommands = (
  { commands, state }: Pick<OrderInfo, 'commands' | 'state'>,
  error?: OrderStateTransitionError,
): ButtonCommand[] => {
  const failed = error?.forOrderState === state ? error.failedOrderCommand : undefined;
  const buttons = commands.map((command) => ({ command, isRecovery: command.type === failed?.type }));
  const isListed = buttons.some(({ isRecovery }) => isRecovery);
  return failed && !isListed ? [...buttons, { command: failed, isRecovery: true }] : buttons;
};

interface SecondaryButtonProps extends Pick<ButtonProps, 'intlId' | 'disabled' | 'onPress' | 'style' | 'testID'> {
  isInPendingState: boolean;
}

/** Less prominent than the button for the next step. */
const SecondaryButton = (props: SecondaryButtonProps) => (
  <CommandButton type="Ghost" animationType="opacity" contentStyle={styles.grey} {...props} />
);

interface CommandProps extends Props, ButtonCommand {
  style: ButtonProps['style'];
}

const getPrimaryLabel = ({ order, command, isRecovery }: CommandProps) => {
  if (isRecovery) return { intlId: $tk.screens.Orders.tryAgain };
  return {
    intlId: getActionIntlId(command.type, order),
    intlValues: checkIsCashCommand(command) ? { value: getAmountToPay(order) } : undefined,
  };
};

/** The next step of an order. The label that staff saw here, and their press, are reported to the platform. */
const PrimaryAction = (props: CommandProps) => {
  const { order, command, isInPendingState, style, isNextStepNew, onActionButtonPress } = props;
  const { full_order_id: orderId } = order;
  const dispatch = useDispatch();
  const label = getPrimaryLabel(props);
  const actionName = useIntlMessage(label.intlId, label.intlValues) ?? '';
  // Commands are ignored until the polls have confirmed the last one, so a press would be lost.
  const isUnconfirmed = useSelectorWithArgs(selectIsOrderInPendingState, orderId);
  const disabled = command.disabled || isUnconfirmed || isNextStepNew;
  const isTapTooSoon = useIsTapTooSoon(disabled);
  useEffect(() => {
    dispatch(orderPrimaryActionButtonShowedAction({ orderId, actionName }));
  }, [dispatch, orderId, actionName]);
  return (
    <CommandButton
      {...label}
      isInPendingState={isInPendingState}
      isIrreversible
      disabled={disabled}
      style={style}
      onPress={() => {
        if (isTapTooSoon()) return;
        dispatch(orderPrimaryActionButtonPressedAction({ orderId, actionName }));
        onActionButtonPress(command);
      }}
      testID={ids.actionBtn}
    />
  );
};

/** Opens the cooking times: a panel that slides in, or a screen of its own in portrait. */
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

/** The button for one command of an order. */
const Command = (props: CommandProps) => {
  const { order, command, isInPendingState, style, slideLeft, openHelpScreen } = props;
  const openCookingTimes = useOpenCookingTimes(order.full_order_id, slideLeft);
  const common = { isInPendingState, disabled: command.disabled, style };
  const { getHelp, other } = $tk.global.actions;
  if (command.type === 'OPEN_HELP') {
    return <SecondaryButton {...common} intlId={getHelp} onPress={openHelpScreen} testID={ids.helpBtn} />;
  }
  if (command.type === 'OPEN_DELAY') {
    const open = () => openCookingTimes(command);
    return <SecondaryButton {...common} intlId={other} onPress={open} testID={ids.otherBtn} />;
  }
  return <PrimaryAction {...props} />;
};

/** Shown while the cooking times are open, which have their own button to accept the order. */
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

/** The buttons for the order's commands. The next step comes last in a row, and first in a column. */
export const OrderCardActions = (props: Props) => {
  const isLandscape = useIsAppContentOrientationLandscape();
  if (isLandscape && props.isDelayPanelOpened) return <ButtonsBesideCookingTimes {...props} />;
  const buttons = getButtonCommands(props.order, props.orderStateTransitionError).map((button) => (
    <Command key={button.command.type} {...props} {...button} style={isLandscape && styles.equalShare} />
  ));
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
  grey: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.primary },
});
