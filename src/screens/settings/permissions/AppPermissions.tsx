/*
 * Lists the app's permissions and checks them all once when the page mounts. The same check is
 * handed to the list as refreshPermissions.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMount } from '@/foundation/react/useMount';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { PermissionsList } from '@/screens/permissions/PermissionsList';
import { Colors } from '@/uikit/tokens/Colors';
import { createPortraitPage } from '../createPortraitPage';

/** Shows the last known permissions until the device's current ones have been checked. */
export const AppPermissionsLandscape = () => {
  const { permissionsService } = useAppServices();
  const [isChecked, setIsChecked] = useState(false);
  const check = useCallback(() => permissionsService.checkAll(), [permissionsService]);
  useMount(() => void check().then(() => setIsChecked(true)));
  // The key goes from "false" to "true" when the first check is done, so the list mounts anew and
  // starts from the checked permissions. Later refreshes leave the key as it is.
  return (
    <View style={styles.page}>
      <PermissionsList key={String(isChecked)} refreshPermissions={check} />
    </View>
  );
};

export const AppPermissionsPortrait = createPortraitPage(AppPermissionsLandscape, {
  intlTitle: $tk.screens.AppPermissions.title,
  backBtnTestID: $tid.navigation.permissionsBackBtn,
});

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24, backgroundColor: Colors.layer.floor1 },
});
