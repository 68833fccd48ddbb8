import type { ProviderInfos } from '@/api/contract/records/provider';
import { getDeviceName } from '@/foundation/device/deviceQueries';

/** The user in crash reports: an id, and details of the account from the platform. */
export interface CrashReporterUser {
  id: string;
  [detail: string]: unknown;
}

/** The id is that of the account's group, or else of its first provider, or else the device's name. */
export const getCrashReporterUser = (infos: ProviderInfos): CrashReporterUser => {
  const [providerId] = infos.provider_ids;
  const id = infos.dark_kitchen_id ? `darkKitchen:${infos.dark_kitchen_id}` : String(providerId ?? getDeviceName());
  return { ...infos, id };
};
