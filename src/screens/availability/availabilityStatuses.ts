import {
  ProviderActivityStatusForPolling,
  type TriggeredActionAssociatedProviderStatus,
} from '@/api/contract/enums/DeliveryProviderAppService';

/** Statuses that only the app knows; neither is ever sent. */
export const VirtualProviderActivityStatus = {
  /** Takes orders, but not at this hour. */
  ACTIVE_NOT_WORKING: 'active_not_working',
  URGENT_SHUTDOWN: 'urgent_shutdown',
} as const;
export type VirtualProviderActivityStatus =
  (typeof VirtualProviderActivityStatus)[keyof typeof VirtualProviderActivityStatus];

export type AvailabilityStatus = ProviderActivityStatusForPolling | VirtualProviderActivityStatus;

/** What staff can choose, in the order of the list. */
export const selectableAvailabilityStatuses = [
  ProviderActivityStatusForPolling.ACTIVE,
  ProviderActivityStatusForPolling.BUSY,
  ProviderActivityStatusForPolling.INACTIVE,
  VirtualProviderActivityStatus.URGENT_SHUTDOWN,
] as const;
export type SelectableAvailabilityStatus = (typeof selectableAvailabilityStatuses)[number];

/** The statuses that staff can ask the platform for. */
export type RequestableAvailabilityStatus = Exclude<SelectableAvailabilityStatus, VirtualProviderActivityStatus>;

/** Whether the status is chosen together with how long it lasts. */
export const selectableAvailabilityStatusToSchedulingAbility: Record<SelectableAvailabilityStatus, boolean> = {
  active: false,
  busy: true,
  inactive: true,
  urgent_shutdown: false,
};

/** The status that the platform means with a suggestion. */
export const suggestedToProviderStatusMap: Record<
  TriggeredActionAssociatedProviderStatus,
  RequestableAvailabilityStatus
> = { busy: 'busy' };

export type SimpleAvailabilityStatus = 'Online' | 'Busy' | 'Offline';

export const mapToSimpleAvailabilityStatus = (status: AvailabilityStatus | undefined): SimpleAvailabilityStatus => {
  if (status === 'active') return 'Online';
  return status === 'busy' ? 'Busy' : 'Offline';
};

/** The choosable status that stands for the given one: whoever takes no orders is offline. */
export const mapToSelectableAvailabilityStatus = (
  status: AvailabilityStatus | undefined,
): RequestableAvailabilityStatus | undefined =>
  status === undefined || status === 'active' || status === 'busy' ? status : 'inactive';
