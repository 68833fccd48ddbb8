import type { ComponentType, PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

interface FocusAreaProps extends PropsWithChildren {
  /** While it is closed, neither the keyboard's focus nor a screen reader gets in. */
  isOpen: boolean;
  /** What opens over the rest of the screen takes the focus, and gives it back when it closes. */
  takesFocus?: boolean;
  /** Escape was pressed in the open area, or the device's back button. */
  onCancel?(): void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A part of the screen that the focus may or may not enter. */
export type FocusArea = ComponentType<FocusAreaProps>;
