import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';

export const NativeStackScreenAnimation = {
  none: 'none',
  slide_from_bottom: 'slide_from_bottom',
  slide_from_right: 'slide_from_right',
} as const;

export const NativeStackScreenPresentation = {
  containedTransparentModal: 'containedTransparentModal',
  transparentModal: 'transparentModal',
  modal: 'modal',
} as const;

/** The default options of the app's stacks. Screens render their own headers. */
export const defaultNativeStackScreenOptions: NativeStackNavigationOptions = { headerShown: false };
