import type { ProviderActivityStatusForPolling } from '@/api/contract/enums/DeliveryProviderAppService';
import type { selectProviderInfosWithAvailabilityState } from '@/rdx/provider/selectors';

/** Only the app knows these; neither is ever sent. The first takes orders, but not at this hour. */
type VirtualProviderActivityStatus = 'active_not_working' | 'urgent_shutdown';

export type AvailabilityStatus = ProviderActivityStatusForPolling | VirtualProviderActivityStatus;

/** What staff can choose, in the order of the list. */
export const selectableAvailabilityStatuses = ['active', 'busy', 'inactive', 'urgent_shutdown'] as const;
export type SelectableAvailabilityStatus = (typeof selectableAvailabilityStatuses)[number];

/** The statuses that staff can ask the platform for. */
export type RequestableAvailabilityStatus = Exclude<SelectableAvailabilityStatus, 'urgent_shutdown'>;

/** The choosable status that stands for the given one: whoever takes no orders is offline. */
export const mapToSelectableAvailabilityStatus = (
  status: AvailabilityStatus | undefined,
): RequestableAvailabilityStatus | undefined =>
  status === undefined || status === 'active' || status === 'busy' ? status : 'inactive';

/** One provider of a group account, with its status. */
export type ProviderInfoWithAvailabilityState = ReturnType<typeof selectProviderInfosWithAvailabilityState>[number];
