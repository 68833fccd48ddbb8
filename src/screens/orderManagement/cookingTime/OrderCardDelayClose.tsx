/*
 * Presets the look of the shared close button for the cooking times and hands each press to the
 * caller.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { PanelCloseButton } from '../PanelCloseButton';

interface Props {
  onPress(): void;
  /**
   * Comes after the button's own placement, so it can override the right alignment or the bottom
   * margin of 24.
   */
  style?: StyleProp<ViewStyle>;
}

/** Leaves the cooking times without a choice. */
export const OrderCardDelayClose = ({ onPress, style }: Props) => (
  <PanelCloseButton
    size={44}
    iconSize={27}
    color={StaticDarkColors.content.primary}
    backgroundColor={StaticDarkColors.bg.neutralSecondary}
    onPress={onPress}
    style={[styles.place, style]}
    testID={$tid.components.OrderCard.DelayDrawer.closeBtn}
  />
);

const styles = StyleSheet.create({ place: { alignSelf: 'flex-end', marginBottom: 24 } });
