/*
 * Shows the courier's name and phone number in a section of the help screen, or nothing while
 * there is no courier.
 */
import { hasOrderCourierInfo } from '@/orderEngine/orderParts';
import type { OrderInfo } from '@/rdx/order/types';
import { ContactLine, ContactSection } from './ContactSection';

const ids = $tid.screens.HelpScreen.contactCourier;

/** Who takes the order away, once somebody does. */
export const ContactCourier = ({ order }: { order: OrderInfo }) => {
  const { courier_id, partial_name, phone_number } = order.courier;
  // Both conditions must hold: an order that passes the check still shows nothing while its
  // courier id is empty.
  if (!hasOrderCourierInfo(order) || !courier_id) return null;
  return (
    <ContactSection intlTitle={$tk.screens.Help.contactCourier} testID={ids.view} titleTestID={ids.title}>
      <ContactLine testID={ids.courierName}>{partial_name.text}</ContactLine>
      <ContactLine testID={ids.courierPhone}>{phone_number?.text}</ContactLine>
    </ContactSection>
  );
};
