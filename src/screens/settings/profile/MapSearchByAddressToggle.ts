import { Settings } from '@/rdx/settings/slice';
import { createSettingToggle } from '../createSettingToggle';

/** How the map link of an order finds the client. */
export const MapSearchByAddressToggle = createSettingToggle(Settings.enableMapSearchByAddress, {
  intlId: $tk.screens.Profile.iosMapSearchByAddressToggle,
  testID: $tid.screens.ProfileScreen.iosMapSearchByAddressToggle,
  shouldWrapText: true,
});
