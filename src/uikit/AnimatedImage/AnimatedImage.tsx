import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { LottiePlayer } from '@/platform/lottie';
import type { LottiePlayerProps } from '@/platform/lottie/contract';

/** Plays a Lottie animation. By default it starts at once, loops and fills its parent. */
export const AnimatedImage = memo(function AnimatedImage({ style, ...playerProps }: LottiePlayerProps) {
  return <LottiePlayer resizeMode="cover" autoPlay loop {...playerProps} style={[styles.player, style]} />;
});

const styles = StyleSheet.create({
  player: { flex: 1 },
});
