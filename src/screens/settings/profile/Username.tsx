/*
 * Shows a caption with the user's name under it, or a translated fallback when there is no name.
 */
import { StyleSheet, View } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

interface Props {
  username?: string | null;
  /** Shown in place of a missing name. */
  intlId?: MessageId;
}

const ids = $tid.screens.ProfileScreen;

/**
 * The check is for truthiness, so an empty string gets the fallback just like null. The fallback
 * carries no test id, which keeps it apart from a real name in tests.
 */
export const Username = ({ username, intlId }: Props) => (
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

const styles = StyleSheet.create({
  block: { paddingBottom: 9, borderBottomWidth: 1, borderBottomColor: Colors.border.separator },
  name: { fontSize: 16 },
});
