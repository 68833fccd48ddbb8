import { useSelector } from 'react-redux';
import { selectIsModalShouldBeHidden } from '@/rdx/app/selectors';
import { useActivityObserver } from '@/screens/generic/useActivityObserver';
import { MessageDialog, type MessageDialogProps } from '@/uikit/MessageDialog/MessageDialog';
import type { ModalFormProps } from './ModalProps';

type Props = MessageDialogProps & Pick<ModalFormProps, 'staysOnTop'>;

/** The UI kit's message dialog, hidden while an order alert is shown, unless `staysOnTop` is set. */
export const PortalAwareMessageDialog = ({ staysOnTop = false, ...props }: Props) => {
  const overlayProps = useActivityObserver();
  const isHidden = useSelector(selectIsModalShouldBeHidden) && !staysOnTop;
  return isHidden ? null : <MessageDialog overlayProps={overlayProps} {...props} />;
};
