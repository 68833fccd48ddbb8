import { Modal, type ModalProps } from 'react-native';
import { OnTopContext, useNoteDialog } from '@/platform/touchables/blindTaps';

/** A window above the whole app. It is open while it is rendered. */
export const ModalWindow = (props: ModalProps) => {
  useNoteDialog();
  return (
    <OnTopContext value>
      <Modal transparent hardwareAccelerated {...props} />
    </OnTopContext>
  );
};
