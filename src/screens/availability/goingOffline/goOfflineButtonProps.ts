import type { ButtonProps } from '@/uikit/Button/ButtonProps';

/** The button that ends every way offline. */
export const goOfflineButtonProps = {
  type: 'Danger',
  intlId: $tk.components.OfflineReasonsModal.goOffline,
  testID: $tid.components.AvailabilityStatus.offlineReasonsModal.goOfflineBtn,
} as const satisfies ButtonProps;
