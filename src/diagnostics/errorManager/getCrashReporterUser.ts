import type { ProviderInfos } from '@/api/contract/records/provider';
import { getDeviceName } from '@/foundation/device/deviceQueries';

/** Whom crash reports come from: `id`, and what the platform told of the account. */
export interface CrashReporterUser {
  id: string;
  [detail: string]: unknown;
}

/** The account as the crash reports name it: its group, else its first provider, else the device. */
export const getCrashReporterUser = (infos: ProviderInfos): CrashReporterUser => {
  const [providerId] = infos.provider_ids;
  const id = infos.dark_kitchen_id ? `darkKitchen:${infos.dark_kitchen_id}` : String(providerId ?? getDeviceName());
  return { ...infos, id };
};
