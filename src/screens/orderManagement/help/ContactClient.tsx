/*
 * Shows the client's name, VAT code and phone number for an order. Whether the number is revealed
 * is up to the caller: a press on the link calls onShowPhoneNumberPressed, and the number appears
 * once showPhoneNumber comes back true. Nothing is stored here.
 */
import { StyleSheet } from 'react-native';
import { hasOrderEaterInfo } from '@/orderEngine/orderParts';
import { gestureTouchables } from '@/platform/touchables';
import type { OrderInfo } from '@/rdx/order/types';
import { getHitSlop } from '@/uikit/getHitSlop';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { ContactLine, ContactSection } from './ContactSection';

export interface ContactClientProps {
  order: OrderInfo;
  /** Stands before the client's VAT code. */
  vatPrefix?: string;
  /**
   * Has no effect on a masked number, which is shown either way.
   */
  showPhoneNumber: boolean;
  onShowPhoneNumberPressed(): void;
}

const ids = $tid.screens.HelpScreen.contactClient;

/** The client's number, once staff ask for it. One that the platform masked shows at once. */
const ClientPhone = ({ order, showPhoneNumber, onShowPhoneNumberPressed }: ContactClientProps) => {
  const { is_eater_phone_number_masked: isMasked, eater } = order.initial_order_details;
  if (isMasked || showPhoneNumber) {
    // The two numbers come from different places: the masked one from the initial order details,
    // the full one from the order's current eater.
    const number = isMasked ? eater.partial_phone_number : order.eater.phone_number.text;
    return <ContactLine testID={ids.clientPhone}>{number}</ContactLine>;
  }
  return (
    <gestureTouchables.dimming
      role="button"
      hitSlop={getHitSlop(12)}
      onPress={onShowPhoneNumberPressed}
      style={styles.link}
      testID={ids.showPhoneNumberBtn}
    >
      <Text type="BodyMAccent" color={Colors.content.linkPrimary} intlId={$tk.screens.Help.showPhoneNumber} />
    </gestureTouchables.dimming>
  );
};

/** Who ordered. At a table nobody has to be called. */
export const ContactClient = (props: ContactClientProps) => {
  const { order, vatPrefix } = props;
  // Leaves before the eater's fields are read, so the name and the VAT code are taken only from an
  // order that passes this check.
  if (!hasOrderEaterInfo(order)) return null;
  const { partial_name, vat_code } = order.eater;
  // The VAT line needs both the code and the prefix; without either, the name is followed directly
  // by the phone number.
  return (
    <ContactSection intlTitle={$tk.screens.Help.contactClient} testID={ids.view} titleTestID={ids.title}>
      <ContactLine testID={ids.clientName}>{partial_name.text}</ContactLine>
      {vat_code && vatPrefix && <ContactLine testID={ids.clientVAT}>{`${vatPrefix}: ${vat_code.text}`}</ContactLine>}
      <ClientPhone {...props} />
    </ContactSection>
  );
};

const styles = StyleSheet.create({ link: { alignSelf: 'flex-start' } });
