import { useState } from 'react';
import { getSystemInfo } from '@/foundation/device/deviceQueries';
import { useMount } from '@/foundation/react/useMount';

/** Who manages the device, as a letter for support. */
export const AppDistro = {
  /** The restaurant's own device. */
  BYOD: 'B',
  SCALE_FUSION: 'S',
  JAMF: 'J',
  UNKNOWN: 'U',
} as const;
export type AppDistro = (typeof AppDistro)[keyof typeof AppDistro];

export const useAppDistro = (): AppDistro => {
  const [distro, setDistro] = useState<AppDistro>(AppDistro.UNKNOWN);
  useMount(() => {
    getSystemInfo().then(({ isManaged }) => setDistro(isManaged ? AppDistro.SCALE_FUSION : AppDistro.BYOD));
  });
  return distro;
};
