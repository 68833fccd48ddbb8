import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import warningTriangle from '@/assets/animations/warningTriangle.json';
import { getFormattedTime } from '@/foundation/time/formatting';
import { touchables } from '@/platform/touchables';
import {
  dismissAirAlertDialogAction,
  selectActiveAirAlertId,
  selectAirAlertOrderCancellationTimestamp,
} from '@/rdx/airAlert/slice';
import { selectAppLocale } from '@/rdx/locales/slice';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { selectFirstProviderId } from '@/rdx/provider/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { AnimatedImage } from '@/uikit/AnimatedImage/AnimatedImage';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { FullScreenModal } from './FullScreenModal';

const texts = $tk.screens.AirAlertModal;
const testID = 'screens.AirAlertModal';
const color = Colors.static.content.keyLight;

const usePictureSide = () => {
  const isLandscape = useIsAppContentOrientationLandscape();
  const { width, height } = useWindowDimensions();
  return isLandscape ? Math.min(0.4 * width, 0.45 * height) : Math.min(360, width);
};

/** Tells staff that an air alert took the provider offline, and when unfinished orders will be cancelled. A tap dismisses it. */
export const AirAlertModal = () => {
  const { analytics } = useAppServices();
  const dispatch = useDispatch();
  const airAlertActionId = useSelector(selectActiveAirAlertId);
  const providerId = useSelector(selectFirstProviderId);
  const time = getFormattedTime(useSelector(selectAirAlertOrderCancellationTimestamp), useSelector(selectAppLocale));
  const side = usePictureSide();
  const dismiss = () => {
    if (airAlertActionId !== null && providerId !== undefined) {
      analytics.events.airAlertModalClicked({ airAlertActionId, providerId });
    }
    dispatch(dismissAirAlertDialogAction());
  };
  return (
    <FullScreenModal
      visible={airAlertActionId !== null}
      backgroundColor={Colors.bg.dangerPrimary}
      statusBarStyle="light-content"
      onCancel={dismiss}
    >
      <touchables.dimming role="button" testID={testID} style={styles.tapArea} onPress={dismiss}>
        <CenteringContainer style={styles.content}>
          <View style={{ width: side, height: side }}>
            <AnimatedImage source={warningTriangle} />
          </View>
          <Text type="HeadingL" intlId={texts.title} testID={`${testID}.title`} color={color} style={styles.text} />
          <Text
            type="HeadingS"
            intlId={texts.subtitle}
            intlValues={{ time }}
            testID={`${testID}.subtitle`}
            color={color}
            style={styles.text}
          />
        </CenteringContainer>
      </touchables.dimming>
    </FullScreenModal>
  );
};

const styles = StyleSheet.create({
  tapArea: { flex: 1 },
  content: { gap: 16, paddingHorizontal: 24, backgroundColor: Colors.bg.dangerPrimary },
  text: { textAlign: 'center' },
});
