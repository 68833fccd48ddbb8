import { StyleSheet, View } from 'react-native';
import { Colors } from '@/uikit/tokens/Colors';
import { CheckedPermissionsList } from './CheckedPermissionsList';

/** The app's permissions beside the list of settings. */
export const AppPermissionsLandscape = () => (
  <View style={styles.page}>
    <CheckedPermissionsList />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24, backgroundColor: Colors.layer.floor1 },
});
