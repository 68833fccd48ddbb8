import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { audio } from '@/platform/audio';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { ZIndex } from '@/screens/generic/ZIndex';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { ElevationStyles } from '@/uikit/tokens/ElevationStyles';

const color = Colors.static.content.primaryDark;

/** Warns staff that new orders don't ring, while the browser blocks sounds until somebody touches the page. */
export const SilenceNotice = () => {
  const [isBlocked, setIsBlocked] = useState(false);
  const isLoggedIn = useSelector(selectIsUserLoggedIn);
  useEffect(() => audio.subscribeToSoundBlock(setIsBlocked), []);
  if (!isBlocked || !isLoggedIn) return null;
  return (
    <View role="alert" style={styles.place}>
      <View style={styles.notice}>
        <Icon name="alert-filled" size={32} color={color} />
        <Text type="HeadingXS" intlId={$tk.components.SilenceNotice.text} color={color} style={styles.text} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  // Touches go through it to whatever lies below.
  place: {
    position: 'absolute',
    top: 16,
    left: 16,
    right: 16,
    alignItems: 'center',
    zIndex: ZIndex.high,
    pointerEvents: 'none',
  },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 16,
    paddingHorizontal: 24,
    borderRadius: 16,
    backgroundColor: Colors.bg.warningPrimary,
    ...ElevationStyles.medium,
  },
  text: { flexShrink: 1 },
});
