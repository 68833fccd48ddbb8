import { memo, type PropsWithChildren, useMemo, useState } from 'react';
import { Animated, StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useIsUpOrJustLeft } from '@/screens/generic/doubleTaps';
import { ZIndex } from '@/screens/generic/ZIndex';
import { AnimationInjector } from '@/uikit/AnimationInjector/AnimationInjector';

type Props = PropsWithChildren<{
  visible: boolean;
  /** Also of the status bar, for as long as the frame is there. */
  backgroundColor: string;
  statusBarStyle: 'light-content' | 'dark-content';
}>;

const SLIDE = { duration: 300 };

/** Covers the whole window, coming up from below and going down again. Its owner decides when, and what it holds. */
export const FullScreenModal = memo(function FullScreenModal({
  visible,
  backgroundColor,
  statusBarStyle,
  children,
}: Props) {
  const { height } = useWindowDimensions();
  const positions = useMemo(() => ({ visible: { marginTop: 0 }, hidden: { marginTop: height } }), [height]);
  // It stays until it has slid out.
  const [isPresent, setIsPresent] = useState(visible);
  if (visible && !isPresent) setIsPresent(true);
  const isGuarded = useIsUpOrJustLeft(visible);

  return (
    <>
      <AnimationInjector
        animationState={visible ? 'visible' : 'hidden'}
        animationStyles={positions}
        animationConfig={SLIDE}
        onAnimationFinished={() => setIsPresent(visible)}
      >
        {isPresent && (
          <Animated.View style={[styles.frame, { backgroundColor }]}>
            <StatusBar barStyle={statusBarStyle} backgroundColor={backgroundColor} />
            <SafeAreaView edges={['bottom']} style={styles.content}>
              {children}
            </SafeAreaView>
          </Animated.View>
        )}
      </AnimationInjector>
      {isGuarded && !visible && <View style={[StyleSheet.absoluteFill, styles.guard]} />}
    </>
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
  guard: { zIndex: ZIndex.high },
});
