import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { touchables } from '@/platform/touchables';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { hideProviderInactiveModalAction } from '@/rdx/provider/actions';
import { selectShouldShowProviderInactiveModal } from '@/rdx/provider/selectors';
import { notifyUserActivityAction } from '@/rdx/session/actions';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { FullScreenModal } from './FullScreenModal';

const texts = $tk.components.ProviderOfflineModalAppV2;
const ids = $tid.components.InactiveOverlay;
const color = Colors.static.content.keyLight;

/** Reminds staff that the provider is offline and takes no orders. */
export const ProviderInactiveModalApp = () => {
  const dispatch = useDispatch();
  const isLandscape = useIsAppContentOrientationLandscape();
  const dismiss = () => {
    dispatch(hideProviderInactiveModalAction());
    dispatch(notifyUserActivityAction());
  };
  return (
    <FullScreenModal
      visible={useSelector(selectShouldShowProviderInactiveModal)}
      backgroundColor={Colors.bg.dangerPrimary}
      statusBarStyle="light-content"
      onCancel={dismiss}
    >
      <touchables.dimming
        role="button"
        testID="components.providerInactiveModal"
        style={styles.tapArea}
        onPress={dismiss}
      >
        <CenteringContainer style={styles.content}>
          <Text
            type={isLandscape ? 'Heading2XL' : 'HeadingM'}
            intlId={texts.title}
            testID={ids.title}
            color={color}
            style={[styles.text, !isLandscape && styles.narrow]}
          />
          <Text
            type="BodyLRegular"
            intlId={texts.subtitle}
            testID={ids.subtitle}
            color={color}
            style={[styles.text, !isLandscape && styles.narrow]}
          />
        </CenteringContainer>
      </touchables.dimming>
    </FullScreenModal>
  );
};

const styles = StyleSheet.create({
  tapArea: { flex: 1 },
  content: { gap: 16, backgroundColor: Colors.bg.dangerPrimary },
  text: { textAlign: 'center' },
  narrow: { width: 312 },
});
