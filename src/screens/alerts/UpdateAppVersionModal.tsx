import { Linking, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { Circle, Path, Svg } from '@/platform/drawing';
import { closeUpdateReminderAction } from '@/rdx/app/actions';
import { selectAppVersionState, selectIsUpdateReminderVisible } from '@/rdx/app/selectors';
import { AppVersionState } from '@/rdx/app/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { Button } from '@/uikit/Button/Button';
import { ButtonAnimationType } from '@/uikit/Button/ButtonStyles';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { FullScreenModal } from './FullScreenModal';

const SHIELD = 'M100 4c14 9 28 13 42 14v36c0 26-17 43-42 53-25-10-42-27-42-53V18c14-1 28-5 42-14z';

interface Props {
  width: number;
  height: number;
}

/** A shield with a warning on it. */
const ShieldIllustration = (size: Props) => (
  <Svg viewBox="0 0 200 111" {...size} fill="none" strokeLinecap="round" strokeLinejoin="round">
    <Path d={SHIELD} fill="#D3D4DC" />
    <Path d="M100 4c14 9 28 13 42 14v36c0 26-17 43-42 53z" fill="#BFC0CB" />
    <Path d="M100 34l26 44H74z" fill="#DE1929" stroke="#DE1929" strokeWidth={10} />
    <Path d="M100 46v15" stroke="#FFFFFF" strokeWidth={6} />
    <Circle cx={100} cy={72} r={3.5} fill="#FFFFFF" />
  </Svg>
);

const { Deprecated, Disabled } = $tk.screens;

/** Asks staff to update the app. Only for a deprecated version, which still works, can they postpone the update. */
export const UpdateAppVersionModal = () => {
  const dispatch = useDispatch();
  const { config } = useAppServices();
  const isLandscape = useIsAppContentOrientationLandscape();
  const isDeprecated = useSelector(selectAppVersionState) === AppVersionState.DEPRECATED;
  const texts = isDeprecated ? Deprecated : Disabled;
  const openStore = () => {
    // Fails on devices without an app store. Staff could do nothing about it, so there is no message.
    Linking.openURL(config.appDetails.marketUrl).catch(() => {});
  };
  const postpone = () => void dispatch(closeUpdateReminderAction());
  return (
    <FullScreenModal
      visible={useSelector(selectIsUpdateReminderVisible)}
      backgroundColor={Colors.layer.floor1}
      statusBarStyle="dark-content"
      onCancel={isDeprecated ? postpone : undefined}
    >
      <View style={[styles.page, isLandscape && styles.centred]}>
        <View style={[styles.message, !isLandscape && styles.growing]}>
          <ShieldIllustration width={200} height={148} />
          <Text type="HeadingM" intlId={texts.updateTitle} style={styles.text} />
          <Text
            type="BodyLRegular"
            intlId={texts.merchantAppNewVersionAvailable}
            color={Colors.content.secondary}
            style={styles.text}
          />
        </View>
        <View style={[styles.buttons, isLandscape && styles.narrow]}>
          <Button type="Primary" intlId={texts.updateNowButton} onPress={openStore} />
          {isDeprecated && (
            <Button
              type="Ghost"
              animationType={ButtonAnimationType.native}
              intlId={Deprecated.remindMeLaterButton}
              onPress={postpone}
            />
          )}
        </View>
      </View>
    </FullScreenModal>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, padding: 24, gap: 24 },
  centred: { alignItems: 'center', justifyContent: 'center' },
  message: { alignItems: 'center', justifyContent: 'center', gap: 16 },
  growing: { flex: 1 },
  text: { textAlign: 'center' },
  buttons: { gap: 8 },
  narrow: { width: 312 },
});
