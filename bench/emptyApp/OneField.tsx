import { StyleSheet, TextInput, View } from 'react-native';

/** One screen with one text field. */
export const OneField = () => (
  <View style={styles.screen}>
    <TextInput style={styles.field} placeholder="Name" />
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', padding: 24 },
  field: { height: 48, borderWidth: 1, paddingHorizontal: 12 },
});
