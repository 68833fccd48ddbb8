import { Alert } from 'react-native';
import type { AlertDialog } from './contract';

export const alertDialog: AlertDialog = { show: (title) => Alert.alert(title) };
