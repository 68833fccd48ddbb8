/*
 * Reads the name of the signed-in user from the store and shows it above the switch for the map
 * search. Username itself knows nothing of the store: it gets the name and a fallback text as
 * props, and picks one of them.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import { selectEntityName } from '@/rdx/provider/selectors';
import { Settings } from '@/rdx/settings/slice';
import { createSettingToggle } from '@/screens/settings/createSettingToggle';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

interface Props {
  /**
   * May be null or empty as well as left out; all three count as missing.
   */
  username?: string | null;
  /** Shown in place of a missing name. */
  intlId?: MessageId;
}

const ids = $tid.screens.ProfileScreen;

/**
 * The test id for the name is on the first branch alone, so a test can tell a real name from the
 * fallback. Without intlId, a missing name leaves that second text with no message.
 */
const Username = ({ username, intlId }: Props) => (
  <View style={styles.block}>
    <Text
      type="BodyMRegular"
      color={Colors.content.secondary}
      intlId={$tk.screens.Profile.user}
      testID={ids.usernameTitle}
    />
    {username ? (
      <Text type="BodyLRegular" style={styles.name} testID={ids.username}>
        {username}
      </Text>
    ) : (
      <Text type="BodyLRegular" style={styles.name} intlId={intlId} />
    )}
  </View>
);

/** How the map link of an order finds the client. */
const MapSearchByAddressToggle = createSettingToggle(Settings.enableMapSearchByAddress, {
  intlId: $tk.screens.Profile.iosMapSearchByAddressToggle,
  testID: $tid.screens.ProfileScreen.iosMapSearchByAddressToggle,
  shouldWrapText: true,
});

/** Who is signed in, and what they prefer. */
export const ProfileDetails = () => (
  <>
    <Username username={useSelector(selectEntityName)} intlId={$tk.screens.Profile.unknownProvider} />
    <MapSearchByAddressToggle />
  </>
);

/**
 * The line under the block separates the name from the switch that follows.
 */
const styles = StyleSheet.create({
  block: { paddingBottom: 9, borderBottomWidth: 1, borderBottomColor: Colors.border.separator },
  name: { fontSize: 16 },
});
