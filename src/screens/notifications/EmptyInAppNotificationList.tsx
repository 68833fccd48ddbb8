/*
 * Shows a large, faint bell with a line through it above a centred text, for when there are no
 * notifications.
 */
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from '@/platform/drawing';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

/**
 * Begins with the diagonal, from (9.4, 6.6) to (57.4, 54.6) in the 64 by 64 units of the
 * `viewBox`. Line and bell are therefore one path and share the fill, whose last two digits, 5C,
 * make it about 36% opaque.
 */
const BELL =
  'M9.4 6.6l48 48-2.8 2.8L46.2 49H10v-4l6-7V26c0-3 .8-5.8 2.2-8.2L6.6 9.4zM32 8c9 0 16 8 16 18v12l2 2.4L21.6 12A15 15 0 0 1 32 8z';
const CLAPPER = 'M26 52h12a6 6 0 0 1-12 0z';

/** A bell that is struck through. */
const SilentBell = () => (
  <Svg viewBox="0 0 64 64" width={124} height={124} fill="#061A375C">
    <Path d={BELL} />
    <Path d={CLAPPER} />
  </Svg>
);

export const EmptyInAppNotificationList = () => (
  <View style={styles.content}>
    <SilentBell />
    <Text
      type="BodyLAccent"
      color={Colors.content.tertiary}
      intlId={$tk.screens.inAppNotifications.InAppNotificationList.emptyList}
      style={styles.text}
      testID={$tid.screens.InAppNotifications.NotificationList.emptyList.title}
    />
  </View>
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingTop: 64, paddingHorizontal: 24 },
  text: { marginTop: 32, textAlign: 'center' },
});
