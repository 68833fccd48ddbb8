import { PortraitNav } from '@/screens/generic/PortraitNav';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';

/** Past orders. */
export const OrderHistoryLayoutSwitcher = () => (
  <ScreenLayout>
    <PortraitNav intlTitle={$tk.screens.OrderHistory.title} />
  </ScreenLayout>
);
