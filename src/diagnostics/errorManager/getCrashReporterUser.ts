import type { ProviderInfos } from '@/api/contract/records/provider';
import { getDeviceName } from '@/foundation/device/deviceQueries';
import type { CrashReporterUser } from './types';

/** The account as the crash reports name it: its group, else its first provider, else the device. */
export const getCrashReporterUser = (infos: ProviderInfos): CrashReporterUser => {
  const [providerId] = infos.provider_ids;
  const id = infos.dark_kitchen_id ? `darkKitchen:${infos.dark_kitchen_id}` : String(providerId ?? getDeviceName());
  return { ...infos, id };
};
