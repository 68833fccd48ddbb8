import type { ViewStyle } from 'react-native';

/** Style rules that only a browser knows. */
interface BrowserRules {
  cursor?: 'pointer' | 'wait' | 'not-allowed';
  /** Lets a field with several lines grow with its text, as fields of a device do. */
  fieldSizing?: 'content';
  /** Cuts off what lies outside. Unlike a hidden overflow, it cannot be scrolled into view, by a focus for instance. */
  overflow?: 'clip';
}

/** The rules as a style; on a device, which has no use for them, an empty one. */
export type WebCSS = (rules: BrowserRules) => ViewStyle;
