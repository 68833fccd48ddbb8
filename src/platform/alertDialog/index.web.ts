import type { AlertDialog } from './contract';

const ID = 'system-alert';

const makeCloseButton = () => {
  const form = document.createElement('form');
  form.method = 'dialog';
  const button = document.createElement('button');
  button.textContent = 'OK';
  form.append(button);
  return form;
};

/** The browser's own `alert` would hold up the whole page, and with it the polling for new orders. */
export const alertDialog: AlertDialog = {
  show(title) {
    document.getElementById(ID)?.remove();
    const dialog = document.createElement('dialog');
    dialog.id = ID;
    dialog.append(title, makeCloseButton());
    dialog.addEventListener('close', () => dialog.remove());
    document.body.append(dialog);
    dialog.showModal();
  },
};
