import type { CommonModalOrientationAwareProps } from '@/screens/modals/ModalProps';

/** Props of a dialog that follows another one. It is only mounted while it is open, so it always starts without a choice. */
export type FollowUpProps = Required<Pick<CommonModalOrientationAwareProps, 'onClose' | 'prevModal'>>;
