import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { logger } from '@/foundation/logger';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { getExtendedTestID } from '@/screens/generic/testIds';
import type { PermissionData } from '@/services/permissions/types';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Toggle } from '@/uikit/Toggle/Toggle';
import { Colors } from '@/uikit/tokens/Colors';
import { useIntlMessage } from '@/uikit/useIntlMessage';

interface Props extends PermissionData {
  refreshPermissions(): Promise<void>;
}

/** One permission: staff can ask for it here, but not take it back. */
export const AppPermission = memo(function AppPermission({ id, intlId, status, refreshPermissions }: Props) {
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
      <Text type="BodyMRegular" ellipsizeMode="tail" testID={getExtendedTestID(testID, 'text')} style={styles.label}>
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
