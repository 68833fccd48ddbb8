import type { MenuItemAvailabilityStatus } from '../../src/api/contract/enums/DeliveryMenuService';
import type {
  NotificationSettingPermissionLevel,
  ProviderActivityStatusForPolling,
  TriggeredActionTypeForApp,
} from '../../src/api/contract/enums/DeliveryProviderAppService';
import type { ApiPastOrder } from '../../src/api/contract/records/history';
import type { ApiNotification } from '../../src/api/contract/records/notifications';
import type { ProviderInfo } from '../../src/api/contract/records/provider';
import type { Complete } from '../../src/api/contract/schema';
import type { Category } from './Menu';
import type { Order } from './Order';

export interface ItemAvailability {
  status: MenuItemAvailabilityStatus;
  /** When a sold-out item comes back by itself. */
  returnsAt: number | null;
}

export interface TriggeredActionState {
  id: number;
  createdAt: number;
  type: TriggeredActionTypeForApp;
  title: string;
  description: string;
  wasFetched: boolean;
  answer: 'accepted' | 'declined' | null;
}

interface AirAlertState {
  id: number;
  cancelsOrdersAt: number;
  hasCancelled: boolean;
  isAcknowledged: boolean;
}

export interface Provider {
  id: number;
  info: Omit<Complete<ProviderInfo>, 'provider_status_for_polling'>;
  availability: { status: ProviderActivityStatusForPolling; until: number | null };
  menu: Category[];
  /** By item id. Missing items are in stock. */
  itemAvailabilities: Map<number, ItemAvailability>;
  /** Open orders, and ended ones while the polls still list them. */
  orders: Map<number, Order>;
  /** Newest first. */
  history: ApiPastOrder[];
  /** Newest first. */
  notifications: ApiNotification[];
  /** By notification type. Missing types are allowed. */
  notificationPermissions: Map<string, NotificationSettingPermissionLevel>;
  triggeredActions: TriggeredActionState[];
  airAlert: AirAlertState | null;
  unreadSupportCases: number;
}
