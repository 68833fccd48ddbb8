import { StyleSheet, View } from 'react-native';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

/** The device's date and time differ from the platform's. */
export const OrderListDeviceTimeWarning = () => (
  <View style={styles.card}>
    <Icon name="alert-filled" size={24} color={Colors.content.warningPrimary} />
    <Text color={Colors.content.primary} style={styles.text} intlId={$tk.components.timeWarning.text} />
  </View>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 12,
    margin: 8,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: Colors.static.bg.keyLight,
  },
  text: { flex: 1, paddingVertical: 14 },
});
