import { Alert, AppState } from 'react-native';
import { noteDialog } from '../touchables/blindTaps';
import type { AlertDialog } from './contract';

/** React Native drops alerts while the app is in the background or has no screen, so they wait here. */
const waiting = new Set<string>();

const showWaiting = () => {
  if (AppState.currentState !== 'active' || waiting.size === 0) return;
  // Not as the title: Android cuts that off after two lines.
  Alert.alert('', [...waiting].join('\n'));
  waiting.clear();
  noteDialog();
};
AppState.addEventListener('change', showWaiting);

export const alertDialog: AlertDialog = {
  show(message) {
    waiting.add(message);
    showWaiting();
  },
};
