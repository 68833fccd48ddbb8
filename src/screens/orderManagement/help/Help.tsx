import { ScrollView, StyleSheet, View } from 'react-native';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { Button } from '@/uikit/Button/Button';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { CommandButton } from '../orderCard/footer/CommandButton';
import { PanelCloseButton } from '../PanelCloseButton';
import { ContactClient, type ContactClientProps } from './ContactClient';
import { ContactCourier } from './ContactCourier';

interface HelpProps extends ContactClientProps {
  closeHelpScreen(): void;
  /** Absent when the order can no longer be rejected. */
  onRejectOrder?(): void;
  onContactSupportPress(): void;
  isInPendingState: boolean;
}

const ids = $tid.screens.HelpScreen;
const title = $tk.screens.Help.title;

const PanelHeader = ({ closeHelpScreen }: Pick<HelpProps, 'closeHelpScreen'>) => (
  <View style={styles.header}>
    <PanelCloseButton
      size={56}
      iconSize={25}
      color={Colors.content.primary}
      backgroundColor={Colors.bg.neutralSecondary}
      onPress={closeHelpScreen}
      style={styles.close}
      testID={ids.closeBtn}
    />
    <Text type="HeadingXS" intlId={title} testID={ids.title} />
  </View>
);

const Buttons = ({ onContactSupportPress, onRejectOrder, isInPendingState }: HelpProps) => {
  // A panel that slides takes touches by its own means.
  const gestureHandlerCompatibleTouchable = useIsAppContentOrientationLandscape();
  return (
    <>
      <Button
        {...{ gestureHandlerCompatibleTouchable }}
        intlId={$tk.screens.ContactSupport.buttonText}
        onPress={onContactSupportPress}
        testID={ids.contactSupportBtn}
      />
      {onRejectOrder && (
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

/** Whom to call about an order, and the way to reject it. */
export const Help = (props: HelpProps) => {
  const isLandscape = useIsAppContentOrientationLandscape();
  return (
    <>
      {!isLandscape && <PortraitNav intlTitle={title} backBtnTestID={ids.backBtn} titleTestID={ids.title} />}
      <ScrollView
        style={styles.area}
        contentContainerStyle={isLandscape ? styles.panel : styles.screen}
        testID={ids.view}
      >
        {isLandscape && <PanelHeader {...props} />}
        <View style={!isLandscape && styles.sections}>
          <ContactClient {...props} />
          <ContactCourier {...props} />
        </View>
        <View style={[styles.buttons, isLandscape && styles.panelButtons]}>
          <Buttons {...props} />
        </View>
      </ScrollView>
    </>
  );
};

const styles = StyleSheet.create({
  area: { flex: 1, backgroundColor: Colors.layer.floor1 },
  panel: { paddingTop: 24, paddingLeft: 40, paddingBottom: 32 },
  screen: { flexGrow: 1, padding: 24 },
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: 24 },
  close: { marginRight: 24 },
  sections: { flexGrow: 1 },
  buttons: { gap: 16 },
  panelButtons: { width: 312 },
});
