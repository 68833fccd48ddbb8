import { useState } from 'react';
import type { ModalHandle } from './ModalProps';

const createModalRef = () => {
  const ref: { current: ModalHandle | null } = { current: null };
  return {
    /** To be passed to the shared modal. */
    ref,
    open: () => ref.current?.open(),
    close: () => ref.current?.close(),
    get isVisible() {
      return ref.current?.isVisible ?? false;
    },
    get isDialog() {
      return ref.current?.isDialog ?? false;
    },
    get isBottomSheet() {
      return ref.current?.isDialog === false;
    },
  };
};

export type ModalRef = ReturnType<typeof createModalRef>;

/** A handle of a shared modal that can be called at any time: it does nothing while the modal is not mounted. */
export const useModalRef = (): ModalRef => useState(createModalRef)[0];
