import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';

/** Busy providers also accept orders. These only take longer. */
export const isAvailableStatus = (status: ProviderActivityStatusForPolling | undefined) =>
  status === 'active' || status === 'busy';
