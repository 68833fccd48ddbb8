import { Alert, AppState } from 'react-native';
import type { AlertDialog } from './contract';

/** React Native loses what it is to show while another app is in front, or while there is no screen at all. */
const waiting = new Set<string>();

const showWaiting = () => {
  if (AppState.currentState !== 'active' || waiting.size === 0) return;
  Alert.alert([...waiting].join('\n'));
  waiting.clear();
};
AppState.addEventListener('change', showWaiting);

export const alertDialog: AlertDialog = {
  show(title) {
    waiting.add(title);
    showWaiting();
  },
};
