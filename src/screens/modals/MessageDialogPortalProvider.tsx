import {
  type ComponentType,
  createContext,
  type PropsWithChildren,
  useEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import { MessageDialog, type MessageDialogProps } from '@/uikit/MessageDialog/MessageDialog';

/** The last dialog stays a moment longer, so that one which follows it takes its place without a gap. */
const TIME_TO_FOLLOW = 50;

const createDialogStack = () => {
  const asked = new Map<object, MessageDialogProps>();
  const listeners = new Set<() => void>();
  let shown: MessageDialogProps | undefined;
  let end: ReturnType<typeof setTimeout>;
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
      clearTimeout(end);
      asked.set(request, props);
      show(props);
      return () => {
        asked.delete(request);
        if (asked.size > 0) show([...asked.values()].at(-1));
        else end = setTimeout(show, TIME_TO_FOLLOW);
      };
    },
  };
};

/** Dialogs asked for anywhere and drawn in one place. Of several the newest shows, then the one before it. */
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
