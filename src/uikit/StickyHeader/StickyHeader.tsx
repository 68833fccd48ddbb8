import type { PropsWithChildren, ReactNode } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FocusArea } from '@/platform/focusArea';
import { useAppColorScheme } from '@/uikit/UIKitProvider/UIKitProvider';
import { STICKY_HEADER_HEIGHT } from '../NavigationButtons/headerSizes';
import { NavigationBackButton } from '../NavigationButtons/NavigationBackButton';
import { Colors } from '../tokens/Colors';
import { useLayoutSize } from '../useLayoutSize';
import { HeaderBar, HeaderStrip } from './HeaderStrip';
import { type StickyHeaderScrolling, useStickyHeaderAnimations } from './useStickyHeaderAnimations';

type StatusBarStyle = 'light-content' | 'dark-content';
type RenderButton = (hasFloatingIcons: boolean, shadowOpacity: SharedValue<number>) => ReactNode;

export interface StickyHeaderProps extends StickyHeaderScrolling, PropsWithChildren {
  /** Adds a back button. */
  onBackButtonPress?(): void;
  isBackButtonDisabled?: boolean;
  /** Turns the back button into a close button. */
  isModal?: boolean;
  renderTopLeftButton?: RenderButton;
  renderTopRightButton?: RenderButton;
  hasFloatingIcons?: boolean;
  /** Strips that slide out below the header. They are measured if their height isn't given. */
  bottomComponent?: ReactNode;
  bottomComponentHeight?: number;
  hidableComponent?: ReactNode;
  hidableComponentHeight?: number;
  hidden?: boolean;
  statusBarStyle?: StatusBarStyle;
  testIDs?: { view?: string; backButton?: string; bottomComponent?: string; hidableComponent?: string };
}

const HeaderStatusBar = ({ statusBarStyle }: { statusBarStyle?: StatusBarStyle }) => {
  const isDark = useAppColorScheme() === 'dark';
  const isLightOnDark = statusBarStyle === 'light-content';
  return (
    <StatusBar
      barStyle={isLightOnDark || isDark ? 'light-content' : 'dark-content'}
      backgroundColor={isLightOnDark ? Colors.black : Colors.static.bg.keyLight}
    />
  );
};

/** Casts the shadow of the header's lower edge. */
const Shadow = ({ y, opacity }: { y: SharedValue<number>; opacity: SharedValue<number> }) => {
  const style = useAnimatedStyle(() => ({ opacity: opacity.value, transform: [{ translateY: y.value }] }));
  return <Animated.View pointerEvents="none" style={[styles.shadow, style]} />;
};

/** Returns the height of the strip, and the handler that measures it if the height isn't given. */
function useStripHeight(strip: ReactNode, given: number | undefined) {
  const [{ height = 0 }, onLayout] = useLayoutSize();
  if (!strip) return { height: 0 };
  return given === undefined ? { height, onLayout } : { height: given };
}

/** A header over a scrolling screen. It appears when the screen is scrolled, but its buttons are always visible. */
export function StickyHeader(props: StickyHeaderProps) {
  const { children, hidden = false, hasFloatingIcons = false, testIDs = {} } = props;
  const { onBackButtonPress, renderTopLeftButton, renderTopRightButton, bottomComponent, hidableComponent } = props;
  const topInset = useSafeAreaInsets().top;
  const headerHeight = STICKY_HEADER_HEIGHT + topInset;
  const bottomStrip = useStripHeight(bottomComponent, props.bottomComponentHeight);
  const hidableStrip = useStripHeight(hidableComponent, props.hidableComponentHeight);
  const motion = useStickyHeaderAnimations({
    ...props,
    headerHeight,
    bottomComponentHeight: bottomStrip.height,
    hidableComponentHeight: hidableStrip.height,
  });
  const leftSlot = [styles.slot, { top: topInset, left: 0 }];
  const rightSlot = [styles.slot, { top: topInset, right: 0 }];
  return (
    <>
      {!hidden && <HeaderStatusBar statusBarStyle={props.statusBarStyle} />}
      <Shadow y={motion.shadowY} opacity={motion.shadowOpacity} />
      <FocusArea isOpen={!hidden} style={[styles.container, hidden && styles.hidden]}>
        {hidableComponent && (
          <HeaderStrip
            containerY={motion.bottomHidableContainerY}
            visibleY={motion.visibleHidableComponentY}
            contentY={motion.bottomHidableContainerContentY}
            contentOpacity={motion.bottomHidableContainerContentOpacity}
            onLayout={hidableStrip.onLayout}
            testID={testIDs.hidableComponent}
          >
            {hidableComponent}
          </HeaderStrip>
        )}
        {bottomComponent && (
          <HeaderStrip
            containerY={motion.bottomContainerY}
            visibleY={motion.visibleBottomComponentY}
            contentY={motion.bottomComponentContentY}
            contentOpacity={motion.bottomComponentContentOpacity}
            onLayout={bottomStrip.onLayout}
            testID={testIDs.bottomComponent}
          >
            {bottomComponent}
          </HeaderStrip>
        )}
        <HeaderBar {...motion} height={headerHeight} topInset={topInset} testID={testIDs.view}>
          {children}
        </HeaderBar>
        {onBackButtonPress && (
          <View style={leftSlot}>
            <NavigationBackButton
              onPress={onBackButtonPress}
              iconName={props.isModal ? 'close' : undefined}
              disabled={props.isBackButtonDisabled}
              hasMarginHorizontal
              floating={hasFloatingIcons}
              shadowOpacity={motion.iconButtonShadowOpacity}
              testID={testIDs.backButton}
            />
          </View>
        )}
        {renderTopLeftButton && (
          <View style={leftSlot}>{renderTopLeftButton(hasFloatingIcons, motion.iconButtonShadowOpacity)}</View>
        )}
        {renderTopRightButton && (
          <View style={rightSlot}>{renderTopRightButton(hasFloatingIcons, motion.iconButtonShadowOpacity)}</View>
        )}
      </FocusArea>
    </>
  );
}

const styles = StyleSheet.create({
  shadow: {
    position: 'absolute',
    top: -24,
    left: 0,
    right: 0,
    height: 24,
    backgroundColor: Colors.layer.floor1,
    shadowColor: Colors.black,
    shadowOffset: { width: 0, height: 1 },
    shadowOpacity: 0.1,
    shadowRadius: 10,
    elevation: 5,
  },
  container: { ...StyleSheet.absoluteFill, zIndex: 99, pointerEvents: 'box-none' },
  hidden: { display: 'none' },
  slot: { position: 'absolute', height: STICKY_HEADER_HEIGHT, justifyContent: 'center', elevation: 999 },
});
