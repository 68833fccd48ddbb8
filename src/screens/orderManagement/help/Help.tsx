/*
 * Shows whom to call about an order, with buttons for support and rejection. The presence of
 * onClose selects the layout: with it, a header with a close button scrolls along with the
 * content; without it, a navigation bar stays above the scroll area. The order flows down to the
 * contact sections, which leave themselves out when they have nobody to show. Revealing a phone
 * number is handled locally, while rejecting is passed up to the caller.
 */
import { type PropsWithChildren, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { hasOrderCourierInfo, hasOrderEaterInfo } from '@/orderEngine/orderParts';
import { gestureTouchables } from '@/platform/touchables';
import type { OrderInfo } from '@/rdx/order/types';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { CommandButton } from '@/screens/orderManagement/orderCard/footer/CommandButton';
import { PanelCloseButton } from '@/screens/orderManagement/PanelCloseButton';
import { useOrderCommand } from '@/screens/orderManagement/useOrderCommand';
import { useNavigateToActiveOrderCustomerSupport } from '@/screens/support/navigateToSupport';
import { Button } from '@/uikit/Button/Button';
import { getHitSlop } from '@/uikit/getHitSlop';
import { Text, type TextProps } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';

type Props = PropsWithChildren<{ intlTitle: MessageId; testID: string; titleTestID: string }>;

/** One person to call. */
const ContactSection = ({ intlTitle, testID, titleTestID, children }: Props) => (
  <View style={styles.section} testID={testID}>
    <Text type="HeadingXS" style={styles.title} intlId={intlTitle} testID={titleTestID} />
    {children}
  </View>
);

/**
 * The type comes before the spread, so a caller can override it.
 */
const ContactLine = (props: TextProps) => <Text type="BodyMRegular" {...props} />;

interface OrderProps {
  order: OrderInfo;
}

const contactClientIds = $tid.screens.HelpScreen.contactClient;

/** The client's phone number, hidden until staff press a button. A number that the platform masked shows at once. */
const ClientPhone = ({ order }: OrderProps) => {
  const { analytics } = useAppServices();
  // Lasts as long as this component stays mounted; a new mount starts with the number hidden.
  const [isRevealed, setIsRevealed] = useState(false);
  const { is_eater_phone_number_masked: isMasked, eater } = order.initial_order_details;
  if (isMasked || isRevealed) {
    // A masked number is read from the initial order details, a full one from the current eater.
    // The mask is tested again because a masked order must show the partial number even if
    // isRevealed is true.
    const number = isMasked ? eater.partial_phone_number : order.eater.phone_number.text;
    return <ContactLine testID={contactClientIds.clientPhone}>{number}</ContactLine>;
  }
  // The button disappears once the number is revealed, so the event marks the reveal itself. A
  // masked number has no button and reports nothing.
  const show = () => {
    setIsRevealed(true);
    analytics.events.showPhoneNumberButtonTapped({ orderId: order.full_order_id });
  };
  return (
    <gestureTouchables.dimming
      role="button"
      hitSlop={getHitSlop(12)}
      onPress={show}
      style={styles.link}
      testID={contactClientIds.showPhoneNumberBtn}
    >
      <Text type="BodyMAccent" color={Colors.content.linkPrimary} intlId={$tk.screens.Help.showPhoneNumber} />
    </gestureTouchables.dimming>
  );
};

/** Not shown for orders at a table. */
const ContactClient = ({ order }: OrderProps) => {
  // Stands before the early return because React needs the same hooks in the same order on each
  // render, also when an order has no eater to show.
  const vatPrefix = useIntlMessage($tk.components.OrderCard.vatCode);
  if (!hasOrderEaterInfo(order)) return null;
  const { partial_name, vat_code } = order.eater;
  return (
    <ContactSection
      intlTitle={$tk.screens.Help.contactClient}
      testID={contactClientIds.view}
      titleTestID={contactClientIds.title}
    >
      <ContactLine testID={contactClientIds.clientName}>{partial_name.text}</ContactLine>
      {vat_code && <ContactLine testID={contactClientIds.clientVAT}>{`${vatPrefix}: ${vat_code.text}`}</ContactLine>}
      <ClientPhone order={order} />
    </ContactSection>
  );
};

const contactCourierIds = $tid.screens.HelpScreen.contactCourier;

/** Only shown once the order has a courier. */
const ContactCourier = ({ order }: OrderProps) => {
  const { courier_id, partial_name, phone_number } = order.courier;
  // The id is required besides the check, so the section stays away until a courier is named. The
  // phone number may still be missing then, which leaves its line without text.
  if (!hasOrderCourierInfo(order) || !courier_id) return null;
  return (
    <ContactSection
      intlTitle={$tk.screens.Help.contactCourier}
      testID={contactCourierIds.view}
      titleTestID={contactCourierIds.title}
    >
      <ContactLine testID={contactCourierIds.courierName}>{partial_name.text}</ContactLine>
      <ContactLine testID={contactCourierIds.courierPhone}>{phone_number?.text}</ContactLine>
    </ContactSection>
  );
};

export interface HelpProps extends OrderProps {
  /** Only set by the landscape panel, which has a close button. The portrait screen has a navigation bar instead. */
  onClose?(): void;
  /**
   * Called by the reject button, which is shown only while the order can be rejected. This
   * component sends no command itself.
   */
  onRejectOrder(): void;
}

const ids = $tid.screens.HelpScreen;
const title = $tk.screens.Help.title;

/**
 * Uses the same title and title test id as the portrait navigation bar. The two are never rendered
 * together, so the id stays unique on the screen.
 */
const PanelHeader = ({ onClose }: { onClose(): void }) => (
  <View style={styles.header}>
    <PanelCloseButton
      size={56}
      iconSize={25}
      color={Colors.content.primary}
      backgroundColor={Colors.bg.neutralSecondary}
      onPress={onClose}
      style={styles.close}
      testID={ids.closeBtn}
    />
    <Text type="HeadingXS" intlId={title} testID={ids.title} />
  </View>
);

const Buttons = ({ order, onClose, onRejectOrder }: HelpProps) => {
  // Only the pending state is taken from the hook. It goes to the reject button but not to the
  // support button, which does not depend on a running command.
  const { isInPendingState } = useOrderCommand(order.full_order_id);
  const openSupport = useNavigateToActiveOrderCustomerSupport();
  // Only the landscape panel slides, and needs touchables that work inside an animated container.
  const gestureHandlerCompatibleTouchable = onClose !== undefined;
  // The touchable flag goes to both buttons, so that they react alike inside the sliding panel. It
  // is false in portrait, where onClose is missing.
  return (
    <>
      <Button
        {...{ gestureHandlerCompatibleTouchable }}
        intlId={$tk.screens.ContactSupport.buttonText}
        onPress={() => openSupport(order.provider_id, order.full_order_id)}
        testID={ids.contactSupportBtn}
      />
      {order.can_be_rejected && (
        <CommandButton
          {...{ gestureHandlerCompatibleTouchable, isInPendingState }}
          type="Danger"
          intlId={$tk.global.actions.rejectOrder}
          onPress={onRejectOrder}
          testID={ids.rejectOrderBtn}
        />
      )}
    </>
  );
};

/** Phone numbers and support for an order, and the button to reject it. */
export const Help = (props: HelpProps) => {
  // The one switch between the layouts: each conditional style and element below tests it, so a
  // new difference between panel and screen should depend on it too.
  const { order, onClose } = props;
  return (
    <>
      {!onClose && <PortraitNav intlTitle={title} backBtnTestID={ids.backBtn} titleTestID={ids.title} />}
      <ScrollView style={styles.area} contentContainerStyle={onClose ? styles.panel : styles.screen} testID={ids.view}>
        {onClose && <PanelHeader onClose={onClose} />}
        <View style={!onClose && styles.sections}>
          <ContactClient order={order} />
          <ContactCourier order={order} />
        </View>
        <View style={[styles.buttons, onClose && styles.panelButtons]}>
          <Buttons {...props} />
        </View>
      </ScrollView>
    </>
  );
};

/**
 * In portrait, screen and sections both grow, which pushes the buttons to the bottom when there is
 * little content. With 700 points of height and buttons 120 high, the padding takes 48 and the
 * sections stretch to 532. Longer content simply scrolls. The panel does not stretch: its buttons
 * follow the contacts directly and have a fixed width of 312.
 */
const styles = StyleSheet.create({
  area: { flex: 1, backgroundColor: Colors.layer.floor1 },
  panel: { paddingTop: 24, paddingLeft: 40, paddingBottom: 32 },
  screen: { flexGrow: 1, padding: 24 },
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: 24 },
  close: { marginRight: 24 },
  sections: { flexGrow: 1 },
  buttons: { gap: 16 },
  panelButtons: { width: 312 },
  link: { alignSelf: 'flex-start' },
  section: { marginBottom: 40 },
  title: { marginBottom: 4 },
});
