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

/** After a minute without a touch nobody deals with the order any longer, though it may stay open all night. */
const ATTENTION = { userIdleThreshold: 60_000 };

/** An order that calls for staff is open, as after its alert, and they are there. */
const selectIsOrderDealtWith = (state: RootState, orderId?: string) =>
  Boolean(selectOrderById(state, orderId)?.notification_pin) && selectWasUserActiveRecently(state, ATTENTION);

const selectIsMoreUrgent = (state: RootState, orderId?: string) =>
  selectIsOrderDealtWith(state, orderId) || selectIsAirAlertOverlayVisible(state);

/** What the platform puts to staff waits until they have seen to what is more urgent. */
const Suggestions = () =>
  useSelectorWithArgs(selectIsMoreUrgent, useSelectedOrderId()) ? null : <TriggeredActionModalsGroup />;

/** The orders: what staff look at all day. */
export const OrderManagementLayoutSwitcher = () => (
  <ScreenLayout>
    {useIsAppContentOrientationLandscape() ? <LandscapeOrderManagementLayout /> : <PortraitOrderManagementLayout />}
    <Suggestions />
  </ScreenLayout>
);
