import type { AlertDialog } from './contract';

interface FakeAlertDialog extends AlertDialog {
  /** Every message shown, in order. */
  messages: string[];
}

export const alertDialog: FakeAlertDialog = {
  messages: [],
  show: (message) => void alertDialog.messages.push(message),
};
