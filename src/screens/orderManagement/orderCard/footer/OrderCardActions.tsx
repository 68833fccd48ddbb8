import { StyleSheet, View } from 'react-native';
import type { OrderCommand, OrderInfo, OrderStateTransitionError } from '@/rdx/order/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { CommandButton } from './CommandButton';
import { getButtonCommands } from './getButtonCommands';
import { OrderCardAction } from './OrderCardAction';
import { SecondaryButton } from './SecondaryButton';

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

const ids = $tid.components.OrderCard.ActionButtonsContainer;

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

/** What staff can do with the order. What is to be done next comes last in a row, and first in a column. */
export const OrderCardActions = (props: Props) => {
  const isLandscape = useIsAppContentOrientationLandscape();
  if (isLandscape && props.isDelayPanelOpened) return <ButtonsBesideCookingTimes {...props} />;
  const buttons = getButtonCommands(props.order, props.orderStateTransitionError).map((button) => (
    <OrderCardAction key={button.command.type} {...props} {...button} style={isLandscape && styles.equalShare} />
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
});
