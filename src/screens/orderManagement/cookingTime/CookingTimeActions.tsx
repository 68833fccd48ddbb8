/*
 * Shows the accept button once a cooking time is chosen, and the help button where the caller
 * offers help. Accepting sends the chosen time through the hook for this order, whose pending
 * state goes back to the button.
 */
import { StyleSheet, View } from 'react-native';
import { touchables } from '@/platform/touchables';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { CommandButton } from '../orderCard/footer/CommandButton';
import { useAcceptWithCookingTime } from './useAcceptWithCookingTime';

interface Props {
  orderId: string;
  /** Seconds. */
  chosen?: number;
  /**
   * Without it there is no help button.
   */
  openHelpScreen?(): void;
}

const ids = $tid.components.OrderCard.DelayDrawer;

/** What can be done below the cooking times. */
export const CookingTimeActions = ({ orderId, chosen, openHelpScreen }: Props) => {
  const { isInPendingState, accept } = useAcceptWithCookingTime(orderId);
  // The check is against undefined and not for a truthy value, so a choice of 0 seconds would
  // still show the accept button. The press sends the time of the latest render.
  return (
    <View style={styles.actions}>
      {chosen !== undefined && (
        <CommandButton
          isInPendingState={isInPendingState}
          intlId={$tk.global.actions.acceptOrder}
          onPress={() => accept(chosen)}
          style={styles.onDark}
          testID={ids.acceptBtn}
        />
      )}
      {openHelpScreen && (
        <touchables.dimming role="button" onPress={openHelpScreen} style={styles.help} testID={ids.helpBtn}>
          <Text type="BodyLAccent" color={StaticDarkColors.content.actionPrimary} intlId={$tk.global.actions.getHelp} />
        </touchables.dimming>
      )}
    </View>
  );
};

/**
 * The transparent background lets the dark panel show through the accept button.
 */
const styles = StyleSheet.create({
  onDark: { backgroundColor: Colors.transparent },
  actions: { alignSelf: 'stretch', marginTop: 16 },
  help: { alignItems: 'center', borderRadius: 100, paddingVertical: 15, marginVertical: 8 },
});
