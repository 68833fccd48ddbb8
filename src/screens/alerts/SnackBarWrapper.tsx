import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { selectSnackBarMessage } from '@/rdx/snackBar/slice';
import { SnackBar } from '@/uikit/SnackBar/SnackBar';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

/** Shows a message for a moment. */
export const SnackBarWrapper = () => {
  const message = useSelector(selectSnackBarMessage);
  const isLandscape = useIsAppContentOrientationLandscape();
  const { bottom } = useSafeAreaInsets();
  if (!message) return null;
  return (
    // Otherwise, the bar's `elevation` would raise it above the alert for a new order on Android.
    <View collapsable={false} style={[styles.place, { bottom: bottom + 8 }, isLandscape && styles.inTheMiddle]}>
      <SnackBar message={message} visible style={styles.bar} />
    </View>
  );
};

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, marginHorizontal: 16, alignItems: 'center' },
  inTheMiddle: { left: '30%', right: '30%' },
  bar: {
    position: 'relative',
    width: '100%',
    marginHorizontal: 'auto',
    // Makes the bar visible above the order list, which has the same dark colour.
    borderWidth: 1,
    borderColor: StaticDarkColors.border.neutralSecondary,
  },
});
