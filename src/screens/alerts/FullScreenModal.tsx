import { memo, type PropsWithChildren, useEffect, useMemo, useState } from 'react';
import { Animated, StatusBar, StyleSheet, useWindowDimensions } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useIgnoreTapsAfterClosing } from '@/platform/touchables/blindTaps';
import { ZIndex } from '@/screens/generic/ZIndex';
import { AnimationInjector } from '@/uikit/AnimationInjector/AnimationInjector';

type Props = PropsWithChildren<{
  visible: boolean;
  /** Also the colour of the status bar while the modal is mounted. */
  backgroundColor: string;
  statusBarStyle: 'light-content' | 'dark-content';
}>;

const SLIDE = { duration: 300 };

/**
 * Covers the whole window, sliding in from below and out again. It ignores taps while it moves: staff meant to tap the
 * screen below, and would dismiss an alert that they haven't seen.
 */
export const FullScreenModal = memo(function FullScreenModal({
  visible,
  backgroundColor,
  statusBarStyle,
  children,
}: Props) {
  useIgnoreTapsAfterClosing(visible);
  const { height } = useWindowDimensions();
  const positions = useMemo(() => ({ visible: { marginTop: 0 }, hidden: { marginTop: height } }), [height]);
  const [place, setPlace] = useState<'up' | 'moving' | 'away'>(visible ? 'moving' : 'away');
  if (place === (visible ? 'away' : 'up')) setPlace('moving');
  useEffect(() => {
    if (!visible) return;
    // A busy app reports the end of the animation late. The first tap on an alert that stands still must stop its ring.
    const timer = setTimeout(() => setPlace('up'), SLIDE.duration);
    return () => clearTimeout(timer);
  }, [visible]);

  return (
    <AnimationInjector
      animationState={visible ? 'visible' : 'hidden'}
      animationStyles={positions}
      animationConfig={SLIDE}
      onAnimationFinished={() => setPlace(visible ? 'up' : 'away')}
    >
      {place !== 'away' && (
        <Animated.View style={[styles.frame, { backgroundColor }]}>
          <StatusBar barStyle={statusBarStyle} backgroundColor={backgroundColor} />
          <SafeAreaView edges={['bottom']} style={[styles.content, place === 'moving' && styles.moving]}>
            {children}
          </SafeAreaView>
        </Animated.View>
      )}
    </AnimationInjector>
  );
});

const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: '100%',
    overflow: 'hidden',
    zIndex: ZIndex.high,
  },
  content: { flex: 1 },
  moving: { pointerEvents: 'none' },
});
