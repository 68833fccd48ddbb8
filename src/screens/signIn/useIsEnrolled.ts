import { useState } from 'react';
import { getDeviceMDMInfo } from '@/foundation/device/deviceIdentity';
import { refreshDeviceInfo } from '@/foundation/device/deviceInfo';
import { useMount } from '@/foundation/react/useMount';
import { useIsMounted } from '@/screens/generic/useIsMounted';

/** Whether a device management of the restaurant's owner runs this device. */
export const useIsEnrolled = () => {
  const [isEnrolled, setIsEnrolled] = useState(false);
  const isMounted = useIsMounted();
  useMount(() => {
    refreshDeviceInfo().then(() => {
      if (isMounted()) setIsEnrolled(getDeviceMDMInfo().mdm_is_enrolled);
    });
  });
  return isEnrolled;
};
