import type { CommonModalOrientationAwareProps } from '@/screens/modals/ModalProps';

/**
 * Of a dialog that follows on another one. It is drawn only for as long as it is open, so each time it comes up with
 * nothing chosen.
 */
export type FollowUpProps = Required<Pick<CommonModalOrientationAwareProps, 'onClose' | 'prevModal'>>;
