import { useSelector } from 'react-redux';
import { selectIsModalShouldBeHidden } from '@/rdx/app/selectors';
import { useActivityObserver } from '@/screens/generic/useActivityObserver';
import { MessageDialog, type MessageDialogProps } from '@/uikit/MessageDialog/MessageDialog';
import type { ModalFormProps } from './ModalProps';

type Props = MessageDialogProps & Pick<ModalFormProps, 'staysOnTop'>;

/** The kit's message dialog. An alert on an order hides most for as long as it lasts, and closes none. */
export const PortalAwareMessageDialog = ({ staysOnTop = false, ...props }: Props) => {
  const overlayProps = useActivityObserver();
  const isHidden = useSelector(selectIsModalShouldBeHidden) && !staysOnTop;
  return isHidden ? null : <MessageDialog overlayProps={overlayProps} {...props} />;
};
