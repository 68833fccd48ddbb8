/*
 * Translates between the four statuses that staff see and the three that the platform is sent.
 * Both out-of-stock choices share one platform status, so a separate flag carries the difference
 * in requests, and the list of scheduled changes carries it in records. The item checks at the end
 * build on the same reading.
 */
import { MenuItemAvailabilityStatus as ServerStatus } from '@/api/contract/enums/DeliveryMenuService';
import type { ApiMenuItemAvailability } from '@/api/contract/records/menu';

/** The statuses that staff can choose. To the platform, "notToday" and "nevermore" are one status, with and without an end. */
export const UIMenuItemAvailabilityStatus = {
  available: 'available',
  notToday: 'notToday',
  nevermore: 'nevermore',
  hidden: 'hidden',
} as const;
export type UIMenuItemAvailabilityStatus = keyof typeof UIMenuItemAvailabilityStatus;

interface Item {
  availability: ApiMenuItemAvailability;
}

export const toUIAvailabilityStatus = ({
  status,
  scheduled_status_changes,
}: ApiMenuItemAvailability): UIMenuItemAvailabilityStatus => {
  if (status === ServerStatus.IN_STOCK) return 'available';
  if (status === ServerStatus.HIDDEN) return 'hidden';
  // Reached by any status other than the two above, including a missing one. An empty list means
  // that no return is planned.
  return scheduled_status_changes.length > 0 ? 'notToday' : 'nevermore';
};

const serverStatuses = {
  available: ServerStatus.IN_STOCK,
  notToday: ServerStatus.OUT_OF_STOCK,
  nevermore: ServerStatus.OUT_OF_STOCK,
  hidden: ServerStatus.HIDDEN,
} as const;

export const getProviderUpdateMenuItemAvailabilityRequest = (
  itemId: number,
  newAvailability: UIMenuItemAvailabilityStatus,
) => ({
  menu_item_id: itemId,
  to_status: serverStatuses[newAvailability],
  should_schedule_in_stock_transition: newAvailability === 'notToday',
});

export const isInStock = ({ availability }: Item) => availability.status === ServerStatus.IN_STOCK;

export const isNotAvailable = (item: Item) => !isInStock(item);

/**
 * Hidden items don't count, nor do those with a scheduled change, although `isNotAvailable`
 * includes both.
 */
export const isOutOfStockIndefinitely = ({ availability }: Item) =>
  toUIAvailabilityStatus(availability) === 'nevermore';
