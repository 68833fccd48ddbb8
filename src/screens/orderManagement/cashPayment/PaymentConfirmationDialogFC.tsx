/*
 * Draws a modal question with an amount as its large message, and a no and a yes button. It keeps
 * no state: the caller supplies the price, says when an answer is pending, and gets each press
 * through a callback.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { PortalAwareMessageDialog } from '@/screens/modals/PortalAwareMessageDialog';
import { Colors } from '@/uikit/tokens/Colors';

interface Props {
  /** As the platform wrote it. */
  priceStr: string;
  /** The answer is on its way. */
  waiting: boolean;
  /**
   * Should keep its identity between renders, like the callback for no: memo compares props
   * shallowly, so a new function makes the dialog render again.
   */
  onYesButtonPress(): void;
  onNoButtonPress(): void;
}

const ids = $tid.components.PaymentConfirmation.dialog;

/** Asks whether an amount was received. Only the answer closes it. */
export const PaymentConfirmationDialogFC = memo(function PaymentConfirmationDialogFC(props: Props) {
  const { priceStr, waiting, onYesButtonPress, onNoButtonPress } = props;
  // Both buttons follow the same flag, so the opposite answer is disabled too while the first one
  // is pending.
  return (
    <PortalAwareMessageDialog
      modal
      modalProps={{ statusBarTranslucent: true }}
      titleIntlId={$tk.components.PaymentConfirmationDialog.title}
      titleFontType="BodySRegular"
      titleStyle={styles.title}
      message={priceStr}
      messageFontType="HeadingXL"
      messageStyle={styles.price}
      secondaryButton={{
        intlId: $tk.global.actions.no,
        disabled: waiting,
        onPress: onNoButtonPress,
        testID: ids.rejectBtn,
      }}
      primaryButton={{
        intlId: $tk.global.actions.yes,
        disabled: waiting,
        onPress: onYesButtonPress,
        testID: ids.confirmBtn,
      }}
      testID={ids.modal}
    />
  );
});

const styles = StyleSheet.create({
  title: { color: Colors.content.tertiary },
  price: { fontSize: 48, lineHeight: 56 },
});
