import { useActivityObserver } from '@/screens/generic/useActivityObserver';
import { MessageDialog, type MessageDialogProps } from '@/uikit/MessageDialog/MessageDialog';
import { useIsHidden } from './useIsHidden';

/** The kit's message dialog. An alert on an order hides it for as long as it lasts, and does not close it. */
export const PortalAwareMessageDialog = (props: MessageDialogProps) => {
  const overlayProps = useActivityObserver();
  return useIsHidden() ? null : <MessageDialog overlayProps={overlayProps} {...props} />;
};
