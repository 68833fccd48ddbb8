import { memo, type PropsWithChildren, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { Animated, StatusBar, StyleSheet, useWindowDimensions } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { FocusArea } from '@/platform/focusArea';
import { OnTopContext, useNoteAlert } from '@/platform/touchables/blindTaps';
import { useHasElapsed } from '@/screens/generic/useTimeout';
import { ZIndex } from '@/screens/generic/ZIndex';
import { AnimationInjector } from '@/uikit/AnimationInjector/AnimationInjector';

type Props = PropsWithChildren<{
  visible: boolean;
  /** Also the colour of the status bar while the modal is mounted. */
  backgroundColor: string;
  statusBarStyle: 'light-content' | 'dark-content';
  /** Called for the device's back button, and for Escape. Without it, they do nothing. */
  onCancel?(): void;
}>;

const SLIDE = { duration: 300 };

interface Layer {
  place: 'up' | 'moving' | 'away';
  onCancel?(): void;
}

/** All modals, also those that are away, in the order of AppOverlays.tsx: later ones cover earlier ones. */
const layers: { current: Layer }[] = [];

/** Cancels the modal that staff see. It may have opened before one that it covers. Like taps, this waits until it stands still. */
const cancelTopmost = () => {
  const topmost = layers.findLast(({ current }) => current.place !== 'away')?.current;
  if (topmost?.place === 'up') topmost.onCancel?.();
};

const useLayer = (layer: Layer) => {
  const latest = useRef(layer);
  latest.current = layer;
  useLayoutEffect(() => {
    layers.push(latest);
    return () => void layers.splice(layers.indexOf(latest), 1);
  }, []);
};

const BACK_PAUSE_MS = 1000;
const ignoreBack = () => {};

/** Ignores the device's back button for a moment: a second press would leave the app, before staff have seen the new order. */
const BackPause = () => !useHasElapsed(BACK_PAUSE_MS) && <FocusArea isOpen onCancel={ignoreBack} />;

/**
 * Covers the whole window, sliding in from below and out again. It ignores taps while it moves: staff meant to tap the
 * screen below, and would dismiss an alert that they haven't seen.
 */
export const FullScreenModal = memo(function FullScreenModal({
  visible,
  backgroundColor,
  statusBarStyle,
  onCancel,
  children,
}: Props) {
  useNoteAlert(visible);
  const { height } = useWindowDimensions();
  const positions = useMemo(() => ({ visible: { marginTop: 0 }, hidden: { marginTop: height } }), [height]);
  const [place, setPlace] = useState<Layer['place']>(visible ? 'moving' : 'away');
  const [closings, setClosings] = useState(0);
  if (place === (visible ? 'away' : 'up')) setPlace('moving');
  useEffect(() => {
    if (!visible) return;
    // A busy app reports the end of the animation late. The first tap on an alert that stands still must stop its ring.
    const timer = setTimeout(() => setPlace('up'), SLIDE.duration);
    return () => {
      clearTimeout(timer);
      setClosings((count) => count + 1);
    };
  }, [visible]);
  useLayer({ place, onCancel });

  return (
    <>
      {closings > 0 && <BackPause key={closings} />}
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
              <FocusArea isOpen takesFocus coversAll={visible} onCancel={cancelTopmost} style={styles.content}>
                <OnTopContext value>{children}</OnTopContext>
              </FocusArea>
            </SafeAreaView>
          </Animated.View>
        )}
      </AnimationInjector>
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
  moving: { pointerEvents: 'none' },
});
