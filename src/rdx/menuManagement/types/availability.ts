import { MenuItemAvailabilityStatus as ServerStatus } from '@/api/contract/enums/DeliveryMenuService';
import type { ApiMenuItemAvailability } from '@/api/contract/records/menu';

/** What staff can choose. The platform knows "sold out" once; whether it ends by itself makes the difference. */
export const UIMenuItemAvailabilityStatus = {
  available: 'available',
  notToday: 'notToday',
  nevermore: 'nevermore',
  hidden: 'hidden',
} as const;
export type UIMenuItemAvailabilityStatus = keyof typeof UIMenuItemAvailabilityStatus;

type Availability = ApiMenuItemAvailability | null | undefined;
type Item = { availability?: ApiMenuItemAvailability | null } | null | undefined;

const returnsByItself = (availability: Availability) => Boolean(availability?.scheduled_status_changes?.length);

/** A status that the app does not know reads as sold out: better asked once too often than sold and not there. */
export const toUIAvailabilityStatus = (availability: Availability): UIMenuItemAvailabilityStatus => {
  if (availability?.status === ServerStatus.IN_STOCK) return 'available';
  if (availability?.status === ServerStatus.HIDDEN) return 'hidden';
  return availability?.status === ServerStatus.OUT_OF_STOCK && returnsByItself(availability) ? 'notToday' : 'nevermore';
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

export const isInStock = (item: Item) => item?.availability?.status === ServerStatus.IN_STOCK;

export const isOutOfStock = (item: Item) => item?.availability?.status === ServerStatus.OUT_OF_STOCK;

export const isOutOfStockIndefinitely = (item: Item) => isOutOfStock(item) && !returnsByItself(item?.availability);

export const isHidden = (item: Item) => item?.availability?.status === ServerStatus.HIDDEN;

export const isNotAvailable = (item: Item) => isHidden(item) || isOutOfStock(item);
