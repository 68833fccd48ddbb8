import type { ViewStyle } from 'react-native';
import type { WebCSS } from './contract';

export const webCSS: WebCSS = (rules) => rules as ViewStyle;
