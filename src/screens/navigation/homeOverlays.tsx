/*
 * Pairs each dialog that can cover the home screens with a store selector that tells whether it is
 * due. The order of the entries is their priority, so moving one changes which dialog staff see
 * first when several are due at once. Whoever renders a dialog needs nothing but its entry, as the
 * selectors take the whole state and the dialogs take no props.
 */
import type { ComponentType } from 'react';
import { selectIsNewAccountDialogVisible } from '@/rdx/accountRecovery/slice';
import type { RootState } from '@/rdx/allReducers';
import {
  selectShouldShowCourierPaymentConfirmationDialog,
  selectShouldShowOwnDeliveryPaymentConfirmationDialog,
  selectShouldShowTakeawayPaymentConfirmationDialog,
} from '@/rdx/cash/slice';
import { selectShouldShowNotificationDialog } from '@/rdx/inAppNotifications/slice';
import { selectIsHiddenItemsReminderVisible, selectIsOutOfStockReminderVisible } from '@/rdx/menuManagement/selectors';
import { NewAccountDialog } from '@/screens/accountRecovery/NewAccountDialog';
import { MenuItemStatusReminder } from '@/screens/menuManagement/MenuItemStatusReminder';
import { InAppNotificationDialog } from '@/screens/notifications/InAppNotificationDialog';
import { OwnDeliveryPaymentConfirmationDialog } from '@/screens/orderManagement/OwnDeliveryPaymentConfirmationDialog';
import { RegularPaymentConfirmationDialog } from '@/screens/orderManagement/RegularPaymentConfirmationDialog';
import { TakeawayPaymentConfirmationDialog } from '@/screens/orderManagement/TakeawayPaymentConfirmationDialog';

/**
 * Because `Dialog` gets no props, whatever differs between two uses of one component has to be
 * bound in the entry, as both reminders do with their `type`.
 */
interface Overlay {
  selectIsDue(state: RootState): boolean;
  Dialog: ComponentType;
}

/** Dialogs over the home screens. One shows at a time, the first that is due; the others wait for it. */
export const homeOverlays: readonly Overlay[] = [
  { selectIsDue: selectIsNewAccountDialogVisible, Dialog: NewAccountDialog },
  { selectIsDue: selectIsHiddenItemsReminderVisible, Dialog: () => <MenuItemStatusReminder type="hidden" /> },
  {
    selectIsDue: selectIsOutOfStockReminderVisible,
    // Created once with the list, so the component type stays the same from render to render and
    // the reminder keeps its state.
    Dialog: () => <MenuItemStatusReminder type="outOfStockIndefinitely" />,
  },
  { selectIsDue: selectShouldShowCourierPaymentConfirmationDialog, Dialog: RegularPaymentConfirmationDialog },
  { selectIsDue: selectShouldShowTakeawayPaymentConfirmationDialog, Dialog: TakeawayPaymentConfirmationDialog },
  { selectIsDue: selectShouldShowOwnDeliveryPaymentConfirmationDialog, Dialog: OwnDeliveryPaymentConfirmationDialog },
  { selectIsDue: selectShouldShowNotificationDialog, Dialog: InAppNotificationDialog },
];
