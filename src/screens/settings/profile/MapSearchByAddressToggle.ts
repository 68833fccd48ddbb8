import { setMapSearchByAddressEnabledAction } from '@/rdx/settings/actions';
import { selectIsMapSearchByAddressEnabled } from '@/rdx/settings/selectors';
import { createSettingToggle } from '../createSettingToggle';

/** How the map link of an order finds the client. */
export const MapSearchByAddressToggle = createSettingToggle(
  selectIsMapSearchByAddressEnabled,
  setMapSearchByAddressEnabledAction,
  {
    intlId: $tk.screens.Profile.iosMapSearchByAddressToggle,
    testID: $tid.screens.ProfileScreen.iosMapSearchByAddressToggle,
    shouldWrapText: true,
  },
);
