import { StyleSheet } from 'react-native';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import type { FollowUpProps } from '../FollowUpProps';

const texts = $tk.components.providerStatusBar;

/** Explains the busy mode, and leads back to where staff asked. */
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

const styles = StyleSheet.create({ text: { marginTop: 8 }, centred: { textAlign: 'center' } });
