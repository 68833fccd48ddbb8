import { memo, useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { logger } from '@/foundation/logger';
import { appLife } from '@/platform/appLife';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { useIsMounted } from '@/screens/generic/useIsMounted';
import type { PermissionData } from '@/services/permissions/types';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Toggle } from '@/uikit/Toggle/Toggle';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';

interface AppPermissionProps extends PermissionData {
  refreshPermissions(): Promise<void>;
}

/** One permission. Staff can grant it here, but not revoke it. */
const AppPermission = memo(function AppPermission({ id, intlId, status, refreshPermissions }: AppPermissionProps) {
  const { permissionsService } = useAppServices();
  const label = useIntlMessage(intlId);
  const isGranted = permissionsService.isGranted(status);
  const testID = getExtendedTestID($tid.screens.PermissionsScreen.permission, id);
  const request = async () => {
    try {
      await permissionsService.request(id);
      refreshPermissions();
    } catch (error) {
      logger.error('Failed to request permission', error);
    }
  };
  return (
    <View style={styles.row} testID={testID}>
      <Icon
        name={isGranted ? 'circle-check-filled' : 'circle-times-filled'}
        color={isGranted ? Colors.content.actionPrimary : Colors.content.dangerSecondary}
        size={27}
        testID={getExtendedTestID(testID, isGranted ? 'icon.granted' : 'icon.not_granted')}
      />
      <Text type="BodyMRegular" testID={getExtendedTestID(testID, 'text')} style={styles.label}>
        {label}
      </Text>
      <Toggle
        aria-label={label}
        value={isGranted}
        disabled={isGranted}
        onValueChange={request}
        testID={getExtendedTestID(testID, 'toggle')}
      />
    </View>
  );
});

interface Props {
  /** Makes the service check the permissions on the device again. */
  refreshPermissions(): Promise<unknown>;
}

/** The app's permissions, with a switch to request each missing one. */
export const PermissionsList = ({ refreshPermissions }: Props) => {
  const { permissionsService } = useAppServices();
  const isMounted = useIsMounted();
  // Copies, since the service changes its records in place.
  const read = useCallback(() => permissionsService.getPermissions().map((one) => ({ ...one })), [permissionsService]);
  const [permissions, setPermissions] = useState(read);
  const reload = useCallback(async () => {
    await refreshPermissions();
    if (isMounted()) setPermissions(read());
  }, [refreshPermissions, isMounted, read]);
  // Staff may come back from a page of the system settings.
  useEffect(() => appLife.subscribeToState((state) => void (state === 'active' && reload())), [reload]);
  return (
    <ScrollView testID={$tid.screens.PermissionsScreen.view}>
      {permissions.map((permission) => (
        <AppPermission key={permission.id} {...permission} refreshPermissions={reload} />
      ))}
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: Colors.border.separator,
  },
  label: { flex: 1 },
});
