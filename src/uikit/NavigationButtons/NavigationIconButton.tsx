import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { Icon } from '../Icon/Icon';
import { Colors } from '../tokens/Colors';
import { ElevationStyles } from '../tokens/ElevationStyles';
import type { IconName } from '../tokens/iconGlyphs';
import { getNavigationIconButtonSize, getNavigationIconSize, NAVIGATION_BUTTON_MARGIN_HORIZONTAL } from './headerSizes';

export interface NavigationIconButtonProps extends Omit<TouchableProps, 'children' | 'style'> {
  iconName: IconName;
  color?: string;
  /** Adds the header's margin on both sides of the icon. */
  hasMarginHorizontal?: boolean;
  /** Adds a round background with a shadow, for buttons over pictures. */
  floating?: boolean;
  /** Opacity of the floating button's shadow, from 0 to 1. */
  shadowOpacity?: SharedValue<number>;
  /** Placement of the whole button. */
  style?: StyleProp<ViewStyle>;
}

const Shadow = ({ opacity }: { opacity?: SharedValue<number> }) => {
  const shownStyle = useAnimatedStyle(() => ({ opacity: opacity?.value ?? 1 }));
  return <Animated.View style={[styles.floating, styles.shadow, shownStyle]} />;
};

/** An icon button in a screen's header. Other props are passed to its touch area. */
export const NavigationIconButton = memo(function NavigationIconButton(props: NavigationIconButtonProps) {
  const { iconName, color, hasMarginHorizontal = false, floating = false, shadowOpacity, style, ...areaProps } = props;
  const size = getNavigationIconButtonSize(floating);
  return (
    <View style={[hasMarginHorizontal ? styles.apart : styles.close, style, areaProps.disabled && styles.disabled]}>
      {floating && <Shadow opacity={shadowOpacity} />}
      <View style={floating && styles.floating}>
        <touchables.dimming role="button" {...areaProps} style={[styles.area, { width: size, height: size }]}>
          <Icon name={iconName} size={getNavigationIconSize(floating)} color={color || Colors.content.primary} />
        </touchables.dimming>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  apart: { marginHorizontal: NAVIGATION_BUTTON_MARGIN_HORIZONTAL },
  close: { marginHorizontal: -4 },
  disabled: { opacity: 0.5 },
  area: { alignItems: 'center', justifyContent: 'center' },
  floating: { borderRadius: getNavigationIconButtonSize(true) / 2, backgroundColor: Colors.layer.floor1 },
  shadow: { ...StyleSheet.absoluteFill, ...ElevationStyles.elevation1 },
});
