/*
 * Asks for a last confirmation before going offline, with staying online as the primary choice.
 * Staying online merely calls `onClose`; going offline calls `changeProviderAvailability`. The
 * component keeps no state, so closing it after either choice is up to the caller.
 */
import { StyleSheet } from 'react-native';
import { CommonModal } from '@/screens/modals/CommonModal';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import type { FollowUpProps } from '../FollowUpProps';

interface Props extends FollowUpProps {
  /**
   * Runs as soon as the secondary button is pressed; no further question follows here.
   */
  changeProviderAvailability(): void;
  /** An earlier change is still pending. */
  isAvailabilityStateChanging: boolean;
}

const texts = $tk.components.offlineConfirmationModal;
const ids = $tid.components.AvailabilityStatus;

/** Shown in the last working hour: the provider stops taking orders at closing time anyway, so staff can stay online. */
export const OfflineConfirmationModal = (props: Props) => {
  // `onClose` is read from `props` for the button and also stays in `others`, so the modal itself
  // receives the same handler.
  const { changeProviderAvailability, isAvailabilityStateChanging: disabled, ...others } = props;
  // A pending change disables both buttons, so neither answer can be given until it has ended.
  return (
    <CommonModal
      isVisible
      hideClose
      testID={ids.offlineConfirmationModal}
      primaryButtonProps={{ intlId: texts.stayOnline, testID: ids.stayOnlineBtn, disabled, onPress: props.onClose }}
      secondaryButtonProps={{
        type: 'GhostSmall',
        intlId: texts.goOffline,
        contentStyle: styles.danger,
        testID: ids.goOfflineConfirmationBtn,
        disabled,
        takesEffectAtOnce: true,
        onPress: changeProviderAvailability,
      }}
      {...others}
    >
      <Text type="HeadingS" intlId={texts.title} style={styles.centred} />
      <Text
        type="BodyMRegular"
        color={Colors.content.secondary}
        intlId={texts.stopReceivingOrdersAfterWorkingHours}
        style={[styles.centred, styles.explanation]}
      />
    </CommonModal>
  );
};

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  explanation: { marginTop: 8 },
  danger: { color: Colors.content.dangerPrimary },
});
