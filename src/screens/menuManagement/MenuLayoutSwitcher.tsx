import { PortraitNav } from '@/screens/generic/PortraitNav';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';

/** What the restaurant sells. */
export const MenuLayoutSwitcher = () => (
  <ScreenLayout>
    <PortraitNav intlTitle={$tk.screens.Menu.title} />
  </ScreenLayout>
);
