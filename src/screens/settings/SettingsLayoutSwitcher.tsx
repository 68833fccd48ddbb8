import { PortraitNav } from '@/screens/generic/PortraitNav';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';

/** The settings of this device and account. */
export const SettingsLayoutSwitcher = () => (
  <ScreenLayout>
    <PortraitNav intlTitle={$tk.screens.Settings.title} />
  </ScreenLayout>
);
