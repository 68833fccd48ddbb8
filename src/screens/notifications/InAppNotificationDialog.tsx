/*
 * Shows the active notification from the store in a modal and, for a deduction, offers a button
 * that requests a navigation to its order. The dialog holds no state of its own: closing it is an
 * action, sent by the close button or handed along with the request as a follow-up. One effect
 * marks the notification as read, and another cancels a pending navigation on unmount. The parent
 * therefore has to unmount the dialog on closing, as rendering null would not trigger that
 * cancelling.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector, useStore } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import {
  dismissInAppNotificationDialogAction,
  type InAppNotification,
  markInAppNotificationAsReadAction,
  selectActiveInAppNotification,
} from '@/rdx/inAppNotifications/slice';
import { closeRightDrawerAction } from '@/rdx/navigation/slice';
import { cleanupOrderHistoryAction, navigateToHistoricOrderDetailsAsyncAction } from '@/rdx/orderHistory/actions';
import { selectIsNavigatingToOrderDetails } from '@/rdx/orderHistory/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Text } from '@/uikit/Text/Text';

const { buttons } = $tk.screens.inAppNotifications.InAppNotificationDialog;

/** The notification of a deduction has a button that opens its order. Others have none. */
const useNotificationDialogPrimaryButtonProps = (notification: InAppNotification | null): ButtonProps | undefined => {
  const { analytics } = useAppServices();
  const dispatch = useDispatch();
  const pending = useSelector(selectIsNavigatingToOrderDetails);
  // Stays below the hooks, which React needs in the same order on each render. A deduction without
  // `details` gets no button either, as its order is unknown.
  if (notification?.type !== 'ORDER_DEDUCTION' || !notification.details) return undefined;
  const { id, provider_id, details } = notification;
  const showOrder = () => {
    analytics.events.inAppNotificationDialogCTATapped({ notificationId: id, ctaType: 'viewOrderHistory' });
    // The two closing actions travel inside the request instead of being dispatched here, so a
    // press by itself closes neither the dialog nor the drawer.
    dispatch(
      navigateToHistoricOrderDetailsAsyncAction.request({
        orderId: details.order_id,
        providerId: provider_id,
        orderCreatedTimestamp: details.order_created_ts,
        onSuccessTriggerActions: [dismissInAppNotificationDialogAction(), closeRightDrawerAction()],
      }),
    );
  };
  return { intlId: buttons.viewDetails, pending, onPress: showOrder };
};

/** Cancels a pending navigation to the order when the notification is closed: it would interrupt staff at other work. */
const useCancelNavigationOnClose = () => {
  // Takes the store itself, as the cleanup needs the state at the moment of closing. A value from
  // `useSelector` would be the one captured when the effect ran, normally at mount, before the
  // button was pressed.
  const { dispatch, getState } = useStore<RootState>();
  useEffect(
    () => () => {
      // Closing while the request is pending sends one cleanup. After a success none is sent,
      // although the dialog closes then too.
      if (selectIsNavigatingToOrderDetails(getState())) dispatch(cleanupOrderHistoryAction());
    },
    [dispatch, getState],
  );
};

/** Shows one notification in full, and marks it as read. */
export const InAppNotificationDialog = () => {
  const dispatch = useDispatch();
  const notification = useSelector(selectActiveInAppNotification);
  const primaryButtonProps = useNotificationDialogPrimaryButtonProps(notification);
  useCancelNavigationOnClose();
  useEffect(() => {
    // Marking as read may put a changed notification into the store, which runs this effect again.
    // The check on `is_read` ends it there.
    if (!notification || notification.is_read) return;
    const { id: notificationId, provider_id: providerId } = notification;
    dispatch(markInAppNotificationAsReadAction({ notificationId, providerId }));
  }, [dispatch, notification]);
  if (!notification) return null;
  return (
    <CommonModalOrientationAware
      isVisible
      modalType={CommonModalType.Dialog}
      width={300}
      hideClose
      renderTitle={() => (
        <Text type="HeadingXS" style={styles.centred}>
          {notification.title}
        </Text>
      )}
      primaryButtonProps={primaryButtonProps}
      secondaryButtonProps={{
        intlId: buttons.close,
        onPress: () => void dispatch(dismissInAppNotificationDialogAction()),
      }}
    >
      <Text type="BodyMRegular" style={[styles.centred, styles.body]}>
        {notification.description}
      </Text>
    </CommonModalOrientationAware>
  );
};

const styles = StyleSheet.create({ centred: { textAlign: 'center' }, body: { marginTop: 8, lineHeight: 24 } });
