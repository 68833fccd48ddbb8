import { StyleSheet } from 'react-native';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Colors } from '@/uikit/tokens/Colors';
import { CommandButton } from './CommandButton';

interface Props extends Pick<ButtonProps, 'intlId' | 'disabled' | 'onPress' | 'style' | 'testID'> {
  isInPendingState: boolean;
}

/** Stays in the background: there is something better to do with the order. */
export const SecondaryButton = (props: Props) => (
  <CommandButton type="Ghost" animationType="opacity" contentStyle={styles.grey} {...props} />
);

const styles = StyleSheet.create({
  grey: { backgroundColor: Colors.bg.neutralSecondary, color: Colors.content.primary },
});
