import { useCallback, useState } from 'react';
import type { OrderInfo } from '@/rdx/order/types';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useNavigateToActiveOrderCustomerSupport } from '@/screens/support/navigateToSupport';

/** What the help on an order can do without the order's own commands. */
export const useHelpActions = ({ full_order_id: orderId, provider_id }: OrderInfo) => {
  const { analytics } = useAppServices();
  const openSupport = useNavigateToActiveOrderCustomerSupport();
  const [showPhoneNumber, setShowPhoneNumber] = useState(false);
  const onShowPhoneNumberPressed = () => {
    setShowPhoneNumber(true);
    analytics.events.showPhoneNumberButtonTapped({ orderId });
  };
  const hidePhoneNumber = useCallback(() => setShowPhoneNumber(false), []);
  const onContactSupportPress = () => openSupport(provider_id, orderId);
  return { showPhoneNumber, onShowPhoneNumberPressed, hidePhoneNumber, onContactSupportPress };
};
