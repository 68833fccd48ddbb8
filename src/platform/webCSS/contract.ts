import type { ViewStyle } from 'react-native';

/** Style rules that only browsers support. */
interface BrowserRules {
  cursor?: 'pointer' | 'wait' | 'not-allowed';
  /** Lets a field with several lines grow with its text, as on Android. */
  fieldSizing?: 'content';
  /** Cuts off overflowing content. Unlike with "hidden", it can't scroll into view, for instance when it gets the focus. */
  overflow?: 'clip';
}

/** Returns the rules as a style, or an empty style on Android. */
export type WebCSS = (rules: BrowserRules) => ViewStyle;
