import { selectIsAirAlertOverlayVisible } from '@/rdx/airAlert/slice';
import type { RootState } from '@/rdx/allReducers';
import { selectOrderById, selectWasUserActiveRecently } from '@/rdx/order/selectors';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { TriggeredActionModalsGroup } from '@/screens/availability/triggeredActions/TriggeredActionModalsGroup';
import { ScreenLayout } from '@/screens/generic/ScreenLayout';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { LandscapeOrderManagementLayout } from './layouts/LandscapeOrderManagementLayout';
import { PortraitOrderManagementLayout } from './layouts/PortraitOrderManagementLayout';
import { useSelectedOrderId } from './layouts/useSelectedOrderId';

/** An order may stay open all night, so staff only count as dealing with it for a minute after their last touch. */
const ATTENTION = { userIdleThreshold: 60_000 };

/** True while an order that needs attention is open, as after its alert, and staff are using the app. */
const selectIsOrderDealtWith = (state: RootState, orderId?: string) =>
  Boolean(selectOrderById(state, orderId)?.notification_pin) && selectWasUserActiveRecently(state, ATTENTION);

const selectIsMoreUrgent = (state: RootState, orderId?: string) =>
  selectIsOrderDealtWith(state, orderId) || selectIsAirAlertOverlayVisible(state);

/** Suggestions and messages from the platform. They wait until nothing more urgent needs staff. */
const Suggestions = () =>
  useSelectorWithArgs(selectIsMoreUrgent, useSelectedOrderId()) ? null : <TriggeredActionModalsGroup />;

/** The main screen: the list of open orders, and the selected one. */
export const OrderManagementLayoutSwitcher = () => (
  <ScreenLayout>
    {useIsAppContentOrientationLandscape() ? <LandscapeOrderManagementLayout /> : <PortraitOrderManagementLayout />}
    <Suggestions />
  </ScreenLayout>
);
