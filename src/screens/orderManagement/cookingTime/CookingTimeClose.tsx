/*
 * Places the shared round close button at the right end of the cooking times, in colours for a
 * dark background, and leaves it to the caller what closing does.
 */
import { StyleSheet } from 'react-native';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { PanelCloseButton } from '../PanelCloseButton';

/** Leaves the cooking times without a choice. */
export const CookingTimeClose = ({ onPress }: { onPress(): void }) => (
  <PanelCloseButton
    size={44}
    iconSize={27}
    color={StaticDarkColors.content.primary}
    backgroundColor={StaticDarkColors.bg.neutralSecondary}
    onPress={onPress}
    style={styles.place}
    testID={$tid.components.OrderCard.DelayDrawer.closeBtn}
  />
);

const styles = StyleSheet.create({ place: { alignSelf: 'flex-end', marginBottom: 24 } });
