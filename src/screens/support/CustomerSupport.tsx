import { PortraitNav } from '@/screens/generic/PortraitNav';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';

/** The platform's support. */
export const CustomerSupport = () => (
  <ScreenLayout>
    <PortraitNav intlTitle={$tk.screens.Support.title} />
  </ScreenLayout>
);
