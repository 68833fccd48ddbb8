import { StatusBarContainer } from '@/screens/availability/StatusBarContainer';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';

/** The orders: what staff look at all day. */
export const OrderManagementLayoutSwitcher = () => (
  <ScreenLayout>
    <FocusAwareStatusBar barStyle="light-content" />
    <StatusBarContainer />
  </ScreenLayout>
);
