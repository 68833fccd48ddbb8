import {
  type ComponentType,
  createContext,
  type PropsWithChildren,
  useEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import { MessageDialog, type MessageDialogProps } from '@/uikit/MessageDialog/MessageDialog';

/** The last dialog closes with a delay, so that another one can replace it without a gap. */
const CLOSING_DELAY_IN_MS = 50;

const createDialogStack = () => {
  const requested = new Map<object, MessageDialogProps>();
  const listeners = new Set<() => void>();
  let shown: MessageDialogProps | undefined;
  let closingTimer: ReturnType<typeof setTimeout>;
  const show = (props?: MessageDialogProps) => {
    shown = props;
    for (const listener of listeners) listener();
  };
  return {
    getShown: () => shown,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    add(props: MessageDialogProps) {
      const request = {};
      clearTimeout(closingTimer);
      requested.set(request, props);
      show(props);
      return () => {
        requested.delete(request);
        if (requested.size > 0) show([...requested.values()].at(-1));
        else closingTimer = setTimeout(show, CLOSING_DELAY_IN_MS);
      };
    },
  };
};

/** Any component can request a dialog, and all are rendered in one place. The newest is shown, then the one before it. */
const createMessageDialogPortal = () => {
  const stack = createDialogStack();
  const Outlet = () => {
    const props = useSyncExternalStore(stack.subscribe, stack.getShown);
    return props ? <MessageDialog {...props} /> : null;
  };
  const Portal = ({ messageDialogProps }: { messageDialogProps: MessageDialogProps }) => {
    useEffect(() => stack.add(messageDialogProps), [messageDialogProps]);
    return null;
  };
  return { Outlet, Portal };
};

type Portal = ComponentType<{ messageDialogProps: MessageDialogProps }>;

/** A component that renders a dialog above every screen. Outside the provider it renders nothing. */
export const MessageDialogPortalContext = createContext<Portal>(() => null);

/** Renders the dialogs that its descendants request above its children. */
export const MessageDialogPortalProvider = ({ children }: PropsWithChildren) => {
  const [{ Portal, Outlet }] = useState(createMessageDialogPortal);
  return (
    <MessageDialogPortalContext value={Portal}>
      {children}
      <Outlet />
    </MessageDialogPortalContext>
  );
};
