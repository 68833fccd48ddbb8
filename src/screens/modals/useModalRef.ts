import { useState } from 'react';
import type { ModalHandle } from './ModalProps';

const createModalRef = () => {
  const ref: { current: ModalHandle | null } = { current: null };
  return {
    /** For the shared modal. */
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

/** Holds a shared modal, from before it is there until after it is gone. Serves as its handle too. */
export const useModalRef = (): ModalRef => useState(createModalRef)[0];
