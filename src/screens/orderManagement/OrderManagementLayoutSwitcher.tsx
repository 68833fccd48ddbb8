import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/selectors';
import { TriggeredActionModalsGroup } from '@/screens/availability/triggeredActions/TriggeredActionModalsGroup';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';
import { LandscapeOrderManagementLayout } from './layouts/LandscapeOrderManagementLayout';
import { PortraitOrderManagementLayout } from './layouts/PortraitOrderManagementLayout';

/** The orders: what staff look at all day. Here, too, the platform puts its suggestions and messages to them. */
export const OrderManagementLayoutSwitcher = () => (
  <ScreenLayout>
    {useIsAppContentOrientationLandscape() ? <LandscapeOrderManagementLayout /> : <PortraitOrderManagementLayout />}
    <TriggeredActionModalsGroup />
  </ScreenLayout>
);
