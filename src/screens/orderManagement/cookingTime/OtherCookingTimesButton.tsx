/*
 * Draws a round plus button that calls handlePress; its visible content is an icon, so a
 * translated label names it for screen readers.
 */
import { StyleSheet } from 'react-native';
import { touchables } from '@/platform/touchables';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Icon } from '@/uikit/Icon/Icon';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { roundButton } from './roundButton';

/** Leads to the cooking times that the platform advises against. */
export const OtherCookingTimesButton = ({ handlePress }: { handlePress(): void }) => (
  <touchables.dimming
    role="button"
    aria-label={useIntlMessage($tk.global.actions.other)}
    onPress={handlePress}
    style={[roundButton, styles.button]}
    testID={getExtendedTestID($tid.components.OrderCard.DelayDrawer.EtaList.etaBtn, 'extra')}
  >
    <Icon name="plus" size={24} color={StaticDarkColors.content.primary} />
  </touchables.dimming>
);

/**
 * Size and margins come from roundButton, which stands earlier in the style list, so a clash is
 * won by the entries here. The border lies within the 56 points, which leaves 52 for the icon of
 * 24.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: Colors.static.content.tertiaryLight,
  },
});
