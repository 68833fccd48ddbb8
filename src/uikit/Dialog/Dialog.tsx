import { memo, type ReactNode } from 'react';
import {
  KeyboardAvoidingView,
  type ModalProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { DialogButtons, type DialogButtonsProps } from '@/uikit/DialogButtons/DialogButtons';
import { Colors } from '@/uikit/tokens/Colors';
import { ElevationStyles } from '@/uikit/tokens/ElevationStyles';
import { ModalWindow } from './ModalWindow';

interface DialogContentProps extends DialogButtonsProps {
  style?: StyleProp<ViewStyle>;
  onDialogContentLayout?: ViewProps['onLayout'];
  children?: ReactNode;
}

/** The card of a dialog: the caller's content above the buttons. */
const DialogContent = memo(function DialogContent(props: DialogContentProps) {
  const { style, onDialogContentLayout, children, ...buttons } = props;
  return (
    <View style={[styles.card, style]} onLayout={onDialogContentLayout}>
      {children}
      <DialogButtons {...buttons} />
    </View>
  );
});

export interface DialogProps extends DialogContentProps {
  /** Opens the dialog in a window of its own, which dims and blocks the screen. Default: over the current screen. */
  modal?: boolean;
  /** Props of the window. Escape and the device's back button call its `onRequestClose`. */
  modalProps?: ModalProps;
  overlayStyle?: StyleProp<ViewStyle>;
  /** Props of the view that fills the window, such as touch handlers. */
  overlayProps?: ViewProps;
  testID?: string;
}

/** A card in the middle of the screen. It never closes by itself: its parent has to stop rendering it. */
export const Dialog = memo(function Dialog(props: DialogProps) {
  const { modal = false, modalProps, overlayStyle, overlayProps, testID, ...content } = props;
  const card = <DialogContent {...content} />;
  if (!modal) {
    return (
      <View {...overlayProps} testID={testID} style={[styles.overlay, styles.letsTouchesThrough, overlayStyle]}>
        {card}
      </View>
    );
  }
  return (
    <ModalWindow animationType="fade" {...modalProps}>
      <KeyboardAvoidingView
        behavior="padding"
        {...overlayProps}
        testID={testID}
        style={[styles.overlay, styles.dimmed, overlayStyle]}
      >
        {card}
      </KeyboardAvoidingView>
    </ModalWindow>
  );
});

const styles = StyleSheet.create({
  overlay: { position: 'absolute', width: '100%', height: '100%', justifyContent: 'center', alignItems: 'center' },
  dimmed: { backgroundColor: Colors.transparent700 },
  letsTouchesThrough: { pointerEvents: 'box-none' },
  card: {
    width: 304,
    borderRadius: 16,
    ...ElevationStyles.large,
    backgroundColor: Colors.layer.floor2,
    shadowColor: Colors.black,
  },
});
