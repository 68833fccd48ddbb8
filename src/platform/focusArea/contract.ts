import type { ComponentType, PropsWithChildren } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

interface FocusAreaProps extends PropsWithChildren {
  /** While false, neither the keyboard focus nor a screen reader can enter. */
  isOpen: boolean;
  /** Moves the focus into the area when it opens, and back when it closes. For areas that open over the rest of the screen. */
  takesFocus?: boolean;
  /** For areas that cover the whole window: no key reaches anything below them. */
  coversAll?: boolean;
  /** Called for Escape in the open area, and for the device's back button. */
  onCancel?(): void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** A part of the screen that the focus may or may not enter. */
export type FocusArea = ComponentType<FocusAreaProps>;
