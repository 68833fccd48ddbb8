import { useCallback, useEffect, useState } from 'react';
import { ScrollView } from 'react-native';
import { appLife } from '@/platform/appLife';
import type { ForegroundState } from '@/platform/appLife/contract';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useIsMounted } from '@/screens/generic/useIsMounted';
import { AppPermission } from './AppPermission';

/** Calls the handler whenever the app comes to the front or leaves it. */
const useAppStateListener = (handler: (state: ForegroundState) => void) =>
  useEffect(() => appLife.subscribeToState(handler), [handler]);

interface Props {
  /** Lets the service look at the device again. */
  refreshPermissions(): Promise<unknown>;
}

/** What the app may do on this device, with a way to ask for the rest. */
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
  const onStateChange = useCallback((state: ForegroundState) => void (state === 'active' && reload()), [reload]);
  useAppStateListener(onStateChange);
  return (
    <ScrollView testID={$tid.screens.PermissionsScreen.view}>
      {permissions.map((permission) => (
        <AppPermission key={permission.id} {...permission} refreshPermissions={reload} />
      ))}
    </ScrollView>
  );
};
