import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';

/** A busy provider takes orders too; they only take longer. */
export const isAvailableStatus = (status: ProviderActivityStatusForPolling | undefined) =>
  status === 'active' || status === 'busy';
