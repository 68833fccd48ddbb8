import { StatusBar } from 'react-native';
import { Layout } from '@/screens/generic/Layout';

/** Of the system's own bar. */
export const STATUSBAR_HEIGHT = StatusBar.currentHeight ?? Layout.defaultStatusBarHeight;
/** With the strip that says how the provider is doing. */
export const TOPBAR_HEIGHT = 24 + STATUSBAR_HEIGHT;
