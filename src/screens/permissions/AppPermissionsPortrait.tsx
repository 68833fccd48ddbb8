import { StyleSheet, View } from 'react-native';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { Colors } from '@/uikit/tokens/Colors';
import { CheckedPermissionsList } from './CheckedPermissionsList';

/** The app's permissions as a screen of their own. */
export const AppPermissionsPortrait = () => (
  <SafeAreaWrapper>
    <PortraitNav intlTitle={$tk.screens.AppPermissions.title} backBtnTestID={$tid.navigation.permissionsBackBtn} />
    <View style={styles.page}>
      <CheckedPermissionsList />
    </View>
  </SafeAreaWrapper>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24, backgroundColor: Colors.layer.floor1 },
});
