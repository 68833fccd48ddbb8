import type { AlertDialog } from './contract';

const ID = 'system-alert';

const make = <Name extends keyof HTMLElementTagNameMap>(name: Name, text: string) => {
  const element = document.createElement(name);
  element.textContent = text;
  return element;
};

/** The browser's own `alert` would hold up the whole page, and with it the polling for new orders. */
export const alertDialog: AlertDialog = {
  show(message) {
    document.getElementById(ID)?.remove();
    const dialog = make('dialog', '');
    dialog.id = ID;
    dialog.role = 'alertdialog';
    dialog.ariaLabel = message;
    const button = make('button', 'OK');
    button.addEventListener('click', () => dialog.close());
    dialog.addEventListener('close', () => dialog.remove());
    // Escape closes it on keydown. The keyup that follows would also close what is below, such as the alert for a new order.
    dialog.addEventListener('cancel', () => {
      window.addEventListener('keyup', (event) => event.stopPropagation(), { capture: true, once: true });
    });
    dialog.append(make('style', styles), make('p', message), button);
    document.body.append(dialog);
    dialog.showModal();
  },
};

/** Copies the look of the app's own dialogs, because this layer may not import their colours and fonts. */
const styles = `
#system-alert {
  box-sizing: border-box;
  width: 304px;
  padding: 0;
  overflow: hidden;
  border: 0;
  border-radius: 16px;
  background: #fff;
  box-shadow: 0 9px 12px rgba(0, 0, 0, 0.48);
}
#system-alert::backdrop {
  background: rgba(0, 0, 0, 0.48);
}
#system-alert p {
  margin: 24px;
  overflow-wrap: anywhere;
  color: rgb(25, 31, 28);
  font: 20px/24px InterVar-Semibold-20, sans-serif;
  letter-spacing: -0.272px;
  text-align: center;
}
#system-alert button {
  width: 100%;
  padding: 16px;
  border: 0;
  border-top: 1px solid rgba(0, 45, 30, 0.07);
  background: none;
  color: rgba(0, 112, 66, 0.92);
  font: 18px/24px InterVar-Semibold-18, sans-serif;
  letter-spacing: -0.224px;
  cursor: pointer;
}
#system-alert button:focus-visible {
  outline-offset: -4px;
}
#system-alert button:active {
  background: rgba(0, 160, 64, 0.09);
}
`;
