import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import type { selectProviderInfosWithAvailabilityState } from '@/rdx/provider/selectors';

/** Statuses that exist only in the app and are never sent. `active_not_working`: online, but outside the working hours. */
type VirtualProviderActivityStatus = 'active_not_working' | 'urgent_shutdown';

export type AvailabilityStatus = ProviderActivityStatusForPolling | VirtualProviderActivityStatus;

/** What staff can choose, in the order of the list. */
export const selectableAvailabilityStatuses = ['active', 'busy', 'inactive', 'urgent_shutdown'] as const;
export type SelectableAvailabilityStatus = (typeof selectableAvailabilityStatuses)[number];

/** The statuses that staff can ask the platform for. */
export type RequestableAvailabilityStatus = Exclude<SelectableAvailabilityStatus, 'urgent_shutdown'>;

/** The entry of the list that is marked for a status: every status that does not take orders counts as offline. */
export const mapToSelectableAvailabilityStatus = (
  status: AvailabilityStatus | undefined,
): RequestableAvailabilityStatus | undefined =>
  status === undefined || status === 'active' || status === 'busy' ? status : 'inactive';

/** One provider of a group account, with its status. */
export type ProviderInfoWithAvailabilityState = ReturnType<typeof selectProviderInfosWithAvailabilityState>[number];
