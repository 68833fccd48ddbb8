import { Animated, StatusBar, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ZIndex } from '@/screens/generic/ZIndex';
import { AnimationInjector } from '@/uikit/AnimationInjector/AnimationInjector';
import { Text } from '@/uikit/Text/Text';
import { useLayoutSize } from '@/uikit/useLayoutSize';
import type { TopBarLabel } from './getTopBarLook';

interface Props {
  show: boolean;
  label: TopBarLabel;
  backgroundColor: string;
  textColor: string;
  onAnimationStarted(): void;
  onAnimationFinished(): void;
}

const HEIGHT = 30;
const BOTTOM_PADDING = 8;
/** Staff get to read that all is well again. */
const animationConfigs = { hidden: { delay: 1500 } };

/** The strip itself. It lies under the system's status bar too, and grows down from there, as far as its text needs. */
export const ProviderStatusTopBarContent = ({ show, label, backgroundColor, textColor, ...reports }: Props) => {
  const { top } = useSafeAreaInsets();
  const [{ height: textHeight = 0 }, onTextLayout] = useLayoutSize();
  const animationStyles = {
    visible: { height: top + Math.max(HEIGHT, textHeight + BOTTOM_PADDING), paddingBottom: BOTTOM_PADDING },
    hidden: { height: top, paddingBottom: 0 },
  };
  return (
    <>
      <StatusBar translucent={false} barStyle="light-content" backgroundColor={backgroundColor} />
      <AnimationInjector
        animationState={show ? 'visible' : 'hidden'}
        animationStyles={animationStyles}
        animationConfigs={animationConfigs}
        {...reports}
      >
        <Animated.View
          aria-live="polite"
          aria-hidden={!show}
          style={[styles.strip, { paddingTop: top, backgroundColor }]}
        >
          <Text type="BodySAccent" color={textColor} onLayout={onTextLayout} style={styles.text} {...label} />
        </Animated.View>
      </AnimationInjector>
    </>
  );
};

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'flex-end',
    overflow: 'hidden',
    zIndex: ZIndex.max,
  },
  text: { flexShrink: 1, marginHorizontal: 16, textAlign: 'center' },
});
