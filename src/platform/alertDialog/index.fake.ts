import type { AlertDialog } from './contract';

interface FakeAlertDialog extends AlertDialog {
  /** Every title shown, in order. */
  titles: string[];
}

export const alertDialog: FakeAlertDialog = {
  titles: [],
  show: (title) => void alertDialog.titles.push(title),
};
