import { StyleSheet } from 'react-native';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import type { FollowUpProps } from '@/screens/availability/FollowUpProps';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import { Button } from '@/uikit/Button/Button';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const texts = $tk.components.providerStatusBar;

/** Opens the explanation of the busy mode. */
export const BusyModeLink = ({ onPress, isCentred = false }: { onPress(): void; isCentred?: boolean }) => (
  <Button
    type="GhostSmall"
    fontType="BodyMRegular"
    intlId={texts.howDoesBusyModeWork}
    onPress={onPress}
    style={isCentred ? styles.centredLink : styles.link}
    contentStyle={isCentred ? styles.centredLabel : styles.label}
  />
);

/** Explains the busy mode, then returns to the dialog that staff came from. */
export const BusyModeIntroductionModal = (props: FollowUpProps) => {
  const isDialog = useIsAppContentOrientationLandscape();
  const goBack = () => {
    props.onClose();
    props.prevModal.open();
  };
  const dialogProps = {
    renderTitle: () => <Text type="HeadingXS" intlId={texts.busyMode} />,
    primaryButtonProps: { intlId: $tk.global.actions.okay, fontType: 'BodyMAccent', onPress: goBack },
    hideClose: true,
    width: 300,
  } as const;
  return (
    <CommonModalOrientationAware isVisible {...(isDialog ? dialogProps : { titleIntlId: texts.busyMode })} {...props}>
      <Text
        type="BodyMRegular"
        color={isDialog ? Colors.content.secondary : Colors.content.primary}
        intlId={texts.busyModeContent}
        style={[styles.text, isDialog && styles.centred]}
      />
    </CommonModalOrientationAware>
  );
};

const label = { paddingHorizontal: 0, color: Colors.content.promoSecondary };

const styles = StyleSheet.create({
  // Aligns the label with the text above it.
  link: { alignSelf: 'flex-start', marginLeft: -8 },
  centredLink: { alignSelf: 'center' },
  label: { ...label, textAlign: 'left' },
  centredLabel: label,
  text: { marginTop: 8 },
  centred: { textAlign: 'center' },
});
