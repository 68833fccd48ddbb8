import { useCallback, useState } from 'react';
import { useMount } from '@/foundation/react/useMount';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { PermissionsList } from './PermissionsList';

/** The list for a page that staff open: what the service knew before shows until the device has been looked at. */
export const CheckedPermissionsList = () => {
  const { permissionsService } = useAppServices();
  const [isChecked, setIsChecked] = useState(false);
  const check = useCallback(() => permissionsService.checkAll(), [permissionsService]);
  useMount(() => void check().then(() => setIsChecked(true)));
  return <PermissionsList key={String(isChecked)} refreshPermissions={check} />;
};
