import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/selectors';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';
import { LandscapeOrderManagementLayout } from './layouts/LandscapeOrderManagementLayout';
import { PortraitOrderManagementLayout } from './layouts/PortraitOrderManagementLayout';

/** The orders: what staff look at all day. */
export const OrderManagementLayoutSwitcher = () => (
  <ScreenLayout>
    {useIsAppContentOrientationLandscape() ? <LandscapeOrderManagementLayout /> : <PortraitOrderManagementLayout />}
  </ScreenLayout>
);
