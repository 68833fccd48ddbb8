import type { ViewStyle } from 'react-native';

/** Style rules that only a browser knows. */
export interface BrowserRules {
  cursor?: 'pointer' | 'wait' | 'not-allowed';
}

/** The rules as a style; on a device, which has no use for them, an empty one. */
export type WebCSS = (rules: BrowserRules) => ViewStyle;
