import type { ViewProps } from 'react-native';
import type { GetActivationProps } from './contract';

/** Every native view supports `onClick`, but it is missing in the type. */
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
  // On Android, the Enter key triggers `onClick`, but a touch doesn't.
  focusable: true,
  onClick: activate,
});
