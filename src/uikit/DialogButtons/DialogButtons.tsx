import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../Button/Button';
import type { ButtonProps } from '../Button/ButtonProps';
import { Colors } from '../tokens/Colors';

export const DialogButtonDirection = { row: 'row', column: 'column' } as const;

export interface DialogButtonsProps {
  buttonDirection?: keyof typeof DialogButtonDirection;
  primaryButton: ButtonProps;
  secondaryButton?: ButtonProps;
}

/** One or two buttons: in a row with a line between them, or one above the other. */
export const DialogButtons = memo(function DialogButtons(props: DialogButtonsProps) {
  const { buttonDirection = 'row', primaryButton, secondaryButton } = props;
  if (buttonDirection === 'row') {
    return (
      <View style={styles.row}>
        {secondaryButton && <Button type="Ghost" style={styles.half} contentStyle={leftHalf} {...secondaryButton} />}
        <Button type="Ghost" style={styles.half} contentStyle={rightHalf} {...primaryButton} />
      </View>
    );
  }
  return (
    <View style={styles.column}>
      <Button type="PrimarySmall" {...primaryButton} />
      {secondaryButton && <Button type="GhostSmall" style={styles.below} {...secondaryButton} />}
    </View>
  );
});

const rightHalf = { borderRadius: 0 };
const leftHalf = { ...rightHalf, borderRightWidth: 1, borderRightColor: Colors.border.separator };

const styles = StyleSheet.create({
  row: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: 1,
    borderColor: Colors.border.separator,
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
    overflow: 'hidden',
  },
  half: { flex: 1 },
  column: { flexGrow: 1, justifyContent: 'flex-end', padding: 24, paddingTop: 0 },
  below: { marginTop: 8 },
});
