import { useLayoutEffect } from 'react';
import { Modal, type ModalProps } from 'react-native';
import { noteDialog, OnTopContext } from '@/platform/touchables/blindTaps';

/** A window above the whole app. It is open while it is rendered. */
export const ModalWindow = (props: ModalProps) => {
  useLayoutEffect(noteDialog, []);
  return (
    <OnTopContext value>
      <Modal transparent hardwareAccelerated {...props} />
    </OnTopContext>
  );
};
