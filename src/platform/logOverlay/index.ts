import { LogBox } from 'react-native';
import type { LogOverlay } from './contract';

export const logOverlay: LogOverlay = { hide: () => LogBox.ignoreAllLogs() };
