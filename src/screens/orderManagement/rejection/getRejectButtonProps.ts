import type { ViewStyle } from 'react-native';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';

interface Given {
  /** Until then the button keeps its place unseen, so that the list does not jump. */
  isReady: boolean;
  onPress(): void;
  style: ViewStyle;
  testID: string;
}

/** The button that sends a rejection, in both steps and both forms. */
export const getRejectButtonProps = ({ isReady, onPress, style, testID }: Given): ButtonProps => ({
  type: 'Danger',
  intlId: $tk.global.actions.rejectOrder,
  disabled: !isReady,
  'aria-hidden': !isReady,
  onPress,
  style: { ...style, opacity: isReady ? 1 : 0 },
  testID,
});
