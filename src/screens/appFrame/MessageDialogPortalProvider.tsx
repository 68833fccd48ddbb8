import { type ComponentType, createContext, type PropsWithChildren, useState } from 'react';
import type { MessageDialogProps } from '@/uikit/MessageDialog/MessageDialog';
import { createMessageDialogPortal } from './createMessageDialogPortal';

type Portal = ComponentType<{ messageDialogProps: MessageDialogProps }>;

/** The component through which a dialog is drawn above every screen; outside the provider it draws nothing. */
export const MessageDialogPortalContext = createContext<Portal>(() => null);

/** Draws the dialogs asked for below it over all that it holds. */
export const MessageDialogPortalProvider = ({ children }: PropsWithChildren) => {
  const [{ Portal, Outlet }] = useState(createMessageDialogPortal);
  return (
    <MessageDialogPortalContext value={Portal}>
      {children}
      <Outlet />
    </MessageDialogPortalContext>
  );
};
