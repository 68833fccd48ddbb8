import { useIsFocused } from '@react-navigation/native';
import { StatusBar, type StatusBarProps } from 'react-native';

/** Sets the system's status bar for as long as the screen around it is in front. */
export const FocusAwareStatusBar = (props: StatusBarProps) =>
  useIsFocused() ? <StatusBar translucent={false} {...props} /> : null;
