import { useSelector } from 'react-redux';
import { selectIsModalShouldBeHidden } from '@/rdx/app/selectors';
import { useActivityObserver } from '@/screens/generic/useActivityObserver';
import { MessageDialog, type MessageDialogProps } from '@/uikit/MessageDialog/MessageDialog';

/** The kit's message dialog. An alert on an order hides it for as long as it lasts, and does not close it. */
export const PortalAwareMessageDialog = (props: MessageDialogProps) => {
  const overlayProps = useActivityObserver();
  const isHidden = useSelector(selectIsModalShouldBeHidden);
  return isHidden ? null : <MessageDialog overlayProps={overlayProps} {...props} />;
};
