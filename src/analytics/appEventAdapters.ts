/*
 * Lists by name the events that can be reported, and the arguments that each one takes. An entry
 * is an adapter made by `event`, whose type parameter is what the compiler checks at the caller;
 * at run time the arguments are ignored and the list of records is empty. A processor from
 * `createAppAnalyticsEventProcessor` calls the adapter with the store and passes its result to the
 * queue. The groups are spread into one object at the end, so a name used in two groups would keep
 * only the later entry.
 */
import type { MenuItemType } from '@/api/contract/enums/DeliveryMenuService';
import type {
  ExtendedProviderOrderState,
  NotificationType,
  ProviderActivityStatusForPolling,
  ProviderRejectReason,
} from '@/api/contract/enums/DeliveryProviderAppService';
import type { SupportEntryPointType } from '@/rdx/support/types';
import type { AppEventAdapter } from './createAppAnalyticsEventProcessor';

/** Builds no record so far: its event may be reported, and nothing is queued. */
const event =
  <Parameters = void>(): AppEventAdapter<[Parameters]> =>
  () => ({ eventType: '', results: [] });

// Order ids are full ids, durations seconds, timestamps Unix seconds.

interface OfOrder {
  orderId: string;
}
/**
 * Each event narrows `Source` to the places where it can start, so a caller with any other place
 * does not compile. The default accepts anything.
 */
interface OfProvider<Source = unknown> {
  providerId: number;
  source: Source;
}

/**
 * A list and the dish opened from it are separate places, as in `Search` and `SearchDish`.
 */
type MenuItemSource =
  | 'MenuManagement'
  | 'MenuManagementCategory'
  | 'MenuManagementDish'
  | 'Search'
  | 'SearchDish'
  | 'NotAvailableItems'
  | 'NotAvailableItemsDish'
  | 'Unknown';
/**
 * These words reach the platform unchanged: a change from `available` to `notToday` is sent as
 * `from_state` and `to_state` with the same values.
 */
type MenuItemAvailability = 'available' | 'notToday' | 'nevermore' | 'hidden';
/**
 * Carries both ids of an item. The number is the one that is sent as `item_id`, so the two are not
 * interchangeable.
 */
interface OfMenuItem extends OfProvider<MenuItemSource> {
  stableId: string;
  itemId: number;
  itemName: string;
  itemType: MenuItemType;
}

/**
 * A push need not belong to a support case, but it does need a provider.
 */
interface SupportPush {
  providerId: number;
  caseId?: string;
}
/**
 * The number of affected orders is not passed. The sandbox test gives only these two ids and still
 * expects `affected_orders_count: 1`.
 */
interface AirAlert {
  airAlertActionId: number;
  providerId: number;
}

/**
 * `event()` without a type parameter takes `void`, so these are called with no argument at all.
 * Opening and closing the app need a `type`, because each can happen in three ways.
 */
const accountEvents = {
  accountRecoveryAlreadyHavePinTapped: event(),
  accountRecoveryFlowInitiated: event(),
  accountRecoverySuccessViaPin: event(),
  restaurantAppClosed: event<{ type: 'close_app_button' | 'log_out_button' | 'moved_to_background' }>(),
  restaurantAppOpened: event<{ type: 'ui_mounted' | 'log_in' | 'return_from_background' }>(),
};

const availabilityEvents = {
  /** Without a provider it speaks of all providers of the account. */
  activityStatusButtonTapped: event<{
    /**
     * The names also tell whether the button belongs to a single provider or to a group account.
     */
    source:
      | 'SingleProviderDrawerButton'
      | 'GroupAccountDrawerButton'
      | 'SingleProviderStatusBarButton'
      | 'GroupAccountStatusBarButton';
    providerId?: number;
  }>(),
  activityStatusChanged: event<{
    providerId: number;
    fromState: ProviderActivityStatusForPolling;
    toState: ProviderActivityStatusForPolling;
    /**
     * Must be given even if there is no reason: `null` says so, and the record then leaves the
     * field out.
     */
    inactiveReason: string | null;
    /**
     * A busy time of 30 minutes is 1800. Unlike the reason, `null` stays in the record as `null`.
     */
    durationSeconds: number | null;
  }>(),
  busyModeDescriptionTapped:
    event<OfProvider<'SingleProviderSetStatusDialog' | 'StatusSuggestionDialog' | 'SelectBusyDurationDialog'>>(),
  busyModeOptionTapped: event<{ providerId: number; selectedDurationInSeconds: number }>(),
  haltOperationsButtonTapped: event<OfProvider<'StatusModal'>>(),
  haltOperationsApplied: event<OfProvider<'EmergencyModal'>>(),
};

/**
 * Events about an item share one description, and an update adds the states before and after it.
 * Events about the search need only the provider, and its text or the number of results.
 */
const menuEvents = {
  menuItemAvailabilityOpened: event<OfMenuItem>(),
  menuItemAvailabilityUpdated: event<OfMenuItem & { fromState: MenuItemAvailability; toState: MenuItemAvailability }>(),
  menuItemTapped: event<OfMenuItem>(),
  menuSearchOpened: event<{ providerId: number }>(),
  menuSearchResultsShown: event<{ providerId: number; query: string; resultCount: number }>(),
  menuSearchSubmitted: event<{ providerId: number; query: string }>(),
  showSoldOutAndHiddenItemsTapped:
    event<OfProvider<'MenuManagement' | 'OutOfStockIndefinitelyReminder' | 'HiddenReminder' | 'Unknown'>>(),
};

/**
 * Callers pass the order's id and not its price, provider or counts. `describeOrder` reads those
 * from the store, so an order has to be there when its event is reported. Only what the store
 * cannot tell, such as a new cooking time or the reason of a rejection, is a further argument.
 */
const orderEvents = {
  didNotRespondOrderDismissed: event<OfOrder>(),
  didNotRespondOrderHelpRequested: event<OfOrder>(),
  didNotRespondOrderRowTapped: event<OfOrder>(),
  newOrderAccepted: event<OfOrder>(),
  newOrderAcceptedWithCookingTimeAdjustment: event<OfOrder & { newCookingTimeSeconds: number }>(),
  newOrderCountTapped: event(),
  newOrderOverlayShown: event(),
  newOrderOverlayTapped: event<OfOrder>(),
  newOrderReceived: event<OfOrder>(),
  newOrderRejectionRequested: event<OfOrder & { rejectionReason: ProviderRejectReason }>(),
  newOrderRowTapped: event<OfOrder>(),
  showPhoneNumberButtonTapped: event<OfOrder>(),
  etaShownToProviderForOrder: event<
    OfOrder & {
      /**
       * Given by the caller, because the order may have reached another state by the time of the
       * report.
       */
      etaComputedAtOrderState: ExtendedProviderOrderState;
      expectedPreparationDurationInSeconds: number;
    }
  >(),
  etaInitiallyShownToProviderForScheduledOrder: event<OfOrder & { expectedPickupTimestamp: number }>(),
};

/**
 * Support can be opened without an order, so `orderId` is optional there, while the provider is
 * required.
 */
const noticeEvents = {
  supportEntryPointLaunched: event<{ type: SupportEntryPointType; orderId?: string; providerId: number }>(),
  supportPushReceived: event<SupportPush>(),
  supportPushTapped: event<SupportPush>(),
  inAppNotificationBellTapped: event<{ hasUnreadNotifications: boolean }>(),
  inAppNotificationDialogCTATapped: event<{ notificationId: number; ctaType: 'viewOrderHistory' }>(),
  inAppNotificationPushReceived: event<{
    /**
     * A received push names its provider and type itself. A tap on a row passes only the id of the
     * notification.
     */
    providerId: number;
    notificationId: number;
    notificationType: NotificationType;
  }>(),
  inAppNotificationRowTapped: event<{ notificationId: number }>(),
  airAlertModalShown: event<AirAlert>(),
  airAlertModalClicked: event<AirAlert>(),
};

/** Everything that the platform's event service may be told; the names are those of `analytics.events`. */
export const appEventAdapters = {
  ...accountEvents,
  ...availabilityEvents,
  ...menuEvents,
  ...orderEvents,
  ...noticeEvents,
};
