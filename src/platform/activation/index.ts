import type { ViewProps } from 'react-native';
import type { GetActivationProps } from './contract';

/** Known to every view of the device, though not to its type. */
interface ClickableProps extends ViewProps {
  onClick(): void;
}

const ACTION = 'activate';

export const getActivationProps: GetActivationProps = (activate): ClickableProps => ({
  accessible: true,
  importantForAccessibility: 'yes',
  accessibilityActions: [{ name: ACTION, label: ACTION }],
  onAccessibilityAction: ({ nativeEvent }) => {
    if (nativeEvent.actionName === ACTION) activate();
  },
  // Android calls a press of Enter a click, but not a touch.
  focusable: true,
  onClick: activate,
});
