import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import activityBar from '@/assets/animations/activityBar.json';
import { LottiePlayer } from '@/platform/lottie';

export interface ActivityBarProps {
  style?: StyleProp<ViewStyle>;
}

/** A thin animated bar to show while something is in progress. */
export const ActivityBar = memo(function ActivityBar({ style }: ActivityBarProps) {
  return (
    <View accessible role="progressbar" aria-busy style={[styles.bar, style]}>
      <LottiePlayer source={activityBar} resizeMode="cover" autoPlay loop style={styles.player} />
    </View>
  );
});

const styles = StyleSheet.create({
  bar: { flex: 1, alignItems: 'center', justifyContent: 'center', height: 4 },
  player: { width: '100%', height: '100%' },
});
