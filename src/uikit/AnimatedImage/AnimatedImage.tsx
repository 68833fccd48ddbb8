import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LottiePlayer } from '@/platform/lottie';
import type { LottiePlayerProps } from '@/platform/lottie/contract';

export interface AnimatedImageProps extends LottiePlayerProps {
  lottieViewStyle?: StyleProp<ViewStyle>;
}

/** Plays a Lottie animation. By default it starts at once, loops and covers its box. */
export const AnimatedImage = memo(function AnimatedImage({
  style,
  lottieViewStyle,
  ...playerProps
}: AnimatedImageProps) {
  return (
    <View style={[styles.box, style]}>
      <LottiePlayer resizeMode="cover" autoPlay loop {...playerProps} style={[styles.player, lottieViewStyle]} />
    </View>
  );
});

const styles = StyleSheet.create({
  box: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  player: { width: '100%' },
});
