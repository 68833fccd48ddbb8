import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { DialogButtons, type DialogButtonsProps } from '../DialogButtons/DialogButtons';
import { Colors } from '../tokens/Colors';
import { ElevationStyles } from '../tokens/ElevationStyles';

export interface DialogContentProps extends DialogButtonsProps {
  style?: StyleProp<ViewStyle>;
  onDialogContentLayout?: ViewProps['onLayout'];
  children?: ReactNode;
}

/** The card of a dialog: the caller's content above the buttons. */
export const DialogContent = memo(function DialogContent(props: DialogContentProps) {
  const { style, onDialogContentLayout, children, ...buttons } = props;
  return (
    <View style={[styles.card, style]} onLayout={onDialogContentLayout}>
      {children}
      <DialogButtons {...buttons} />
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    width: 304,
    borderRadius: 16,
    ...ElevationStyles.large,
    backgroundColor: Colors.layer.floor2,
    shadowColor: Colors.black,
  },
});
