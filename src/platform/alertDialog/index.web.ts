import type { AlertDialog } from './contract';
import { styles } from './styles';

const ID = 'system-alert';

const make = <Name extends keyof HTMLElementTagNameMap>(name: Name, text: string) => {
  const element = document.createElement(name);
  element.textContent = text;
  return element;
};

/** The browser's own `alert` would hold up the whole page, and with it the polling for new orders. */
export const alertDialog: AlertDialog = {
  show(title) {
    document.getElementById(ID)?.remove();
    const dialog = make('dialog', '');
    dialog.id = ID;
    dialog.role = 'alertdialog';
    dialog.ariaLabel = title;
    const button = make('button', 'OK');
    button.addEventListener('click', () => dialog.close());
    dialog.addEventListener('close', () => dialog.remove());
    dialog.append(make('style', styles), make('p', title), button);
    document.body.append(dialog);
    dialog.showModal();
  },
};
