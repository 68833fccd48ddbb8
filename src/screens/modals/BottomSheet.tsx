import { useEffect, useMemo, useRef, useState } from 'react';
import {
  AccessibilityInfo,
  Animated,
  Easing,
  KeyboardAvoidingView,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { touchables } from '@/platform/touchables';
import { noteSlide } from '@/platform/touchables/blindTaps';
import { selectIsModalShouldBeHidden } from '@/rdx/app/selectors';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { useActivityObserver } from '@/screens/generic/useActivityObserver';
import { ModalWindow } from '@/uikit/Dialog/ModalWindow';
import { Colors } from '@/uikit/tokens/Colors';
import { useLayoutSize } from '@/uikit/useLayoutSize';
import { CloseButton } from './CloseButton';
import type { ModalFormProps, SheetGestures } from './ModalProps';
import { ModalTitle } from './ModalTitle';
import { useSheetDrag } from './useSheetDrag';

const DURATION_IN_MS = 250;

const useIsMotionReduced = () => {
  const [isReduced, setIsReduced] = useState(false);
  useMount(() => {
    AccessibilityInfo.isReduceMotionEnabled().then((isOn) => isOn && setIsReduced(true));
    const listener = AccessibilityInfo.addEventListener('reduceMotionChanged', setIsReduced);
    return () => listener.remove();
  });
  return isReduced;
};

/**
 * Slides the sheet up as soon as its height is known. `shift` is the share of the sheet that is below the edge of the screen,
 * from 0 to 1. `leave` calls back when the sheet has slid out, so that the next modal opens only after that.
 */
const useSheetMotion = (isVisible: boolean, height: number | undefined) => {
  const [shift] = useState(() => new Animated.Value(1));
  const duration = useIsMotionReduced() ? 0 : DURATION_IN_MS;
  const isReady = isVisible && height !== undefined;

  const motion = useMemo(() => {
    const slide = (toValue: number) => {
      noteSlide();
      return Animated.timing(shift, { toValue, duration, easing: Easing.out(Easing.cubic), useNativeDriver: true });
    };
    return {
      enter: () => slide(0).start(),
      leave: (callback: () => void) => slide(1).start(({ finished }) => finished && callback()),
    };
  }, [shift, duration]);

  useEffect(() => {
    if (!isReady) return;
    motion.enter();
    return () => shift.setValue(1);
  }, [isReady, motion, shift]);

  return { shift, leave: motion.leave };
};

interface Props extends ModalFormProps, SheetGestures {
  isVisible: boolean;
  /** Staff dragged the sheet down. */
  onClose(): void;
  /** Staff pressed the close button or beside the sheet. */
  onManualClose(): void;
  shouldHideBottomPadding?: boolean;
}

interface BackdropProps {
  opacity: Animated.AnimatedInterpolation<number>;
  isIrreversible?: boolean;
  onPress(): void;
  testID?: string;
}

const Backdrop = ({ opacity, ...touchableProps }: BackdropProps) => (
  <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity }]}>
    <touchables.withoutFeedback accessible={false} tabIndex={-1} style={styles.window} {...touchableProps} />
  </Animated.View>
);

/**
 * The bottom sheet form of a shared modal, as high as its content. Its window is above the whole app, so it has to hide
 * while an order alert is shown.
 */
export const BottomSheet = (props: Props) => {
  const { height: windowHeight } = useWindowDimensions();
  const [{ height }, onLayout] = useLayoutSize();
  const isHidden = useSelector(selectIsModalShouldBeHidden);
  const isShown = props.isVisible && !isHidden;
  // An order alert hides the sheet at once. After the alert it slides up again.
  const { shift, leave } = useSheetMotion(isShown, height);
  const closing = { onPress: () => leave(props.onManualClose), isIrreversible: props.isReadOnce };
  const ownScrollOffset = useRef(0);
  const { scrollOffset = ownScrollOffset } = props;
  const isAtTop = () => scrollOffset.current <= 0;
  const onClose = () => leave(props.onClose);
  const dragHandlers = useSheetDrag({ ...props, shift, height: height ?? windowHeight, isAtTop, onClose });
  const touches = useActivityObserver();
  if (!isShown) {
    // The content is mounted again when the sheet reopens, and then starts at the top.
    scrollOffset.current = 0;
    return null;
  }

  const translateY = shift.interpolate({ inputRange: [0, 1], outputRange: [0, height ?? windowHeight] });
  const opacity = shift.interpolate({ inputRange: [0, 1], outputRange: [1, 0], extrapolate: 'clamp' });
  return (
    <ModalWindow statusBarTranslucent onRequestClose={closing.onPress}>
      <View style={styles.window} {...touches}>
        <Backdrop opacity={opacity} {...closing} testID={getExtendedTestID(props.testID, 'backdrop')} />
        <KeyboardAvoidingView behavior="padding" style={styles.aboveBackdrop}>
          <Animated.View style={[styles.sheet, { transform: [{ translateY }] }]} onLayout={onLayout} {...dragHandlers}>
            <View
              testID={props.testID}
              style={[styles.content, props.containerStyleOverrides, props.shouldHideBottomPadding && styles.flush]}
            >
              <View style={styles.header}>
                <View style={styles.title}>
                  <ModalTitle {...props} />
                </View>
                <CloseButton {...closing} />
              </View>
              {props.scrollOffset ? (
                <View style={styles.scrollArea}>{props.children}</View>
              ) : (
                <ScrollView
                  keyboardShouldPersistTaps="handled"
                  showsVerticalScrollIndicator={false}
                  scrollEventThrottle={16}
                  onScroll={({ nativeEvent }) => {
                    scrollOffset.current = nativeEvent.contentOffset.y;
                  }}
                  style={styles.scrollArea}
                >
                  {props.children}
                </ScrollView>
              )}
            </View>
            <View style={styles.foot} />
          </Animated.View>
        </KeyboardAvoidingView>
      </View>
    </ModalWindow>
  );
};

const background = Colors.layer.floor1;

const styles = StyleSheet.create({
  backdrop: { backgroundColor: Colors.special.scrim },
  window: { flex: 1 },
  aboveBackdrop: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  sheet: {
    flexShrink: 1,
    marginTop: 32,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: background,
    shadowColor: Colors.static.bg.keyDark,
    shadowOpacity: 0.1,
    shadowOffset: { width: 0, height: -1 },
    shadowRadius: 8,
    elevation: 8,
  },
  content: { flexShrink: 1, borderRadius: 16, paddingRight: 12, paddingLeft: 24, paddingTop: 12, paddingBottom: 24 },
  flush: { paddingBottom: 0 },
  header: { flexDirection: 'row', alignItems: 'flex-start' },
  title: { flex: 1, marginRight: 8 },
  scrollArea: { paddingRight: 12 },
  // Fills the gap below a sheet that is dragged up.
  foot: { position: 'absolute', top: '100%', left: 0, right: 0, height: '100%', backgroundColor: background },
});
