/*
 * Builds the records about opening and closing the app and about recovering an account. Opening
 * and closing give one record for each provider, with its order counts, and none while nobody is
 * signed in. The steps of the recovery before the sign-in have only a type, since no provider is
 * known yet.
 */
import { DeliveryProviderRestaurantAppEventType as Type } from '@/api/contract/enums/EventService';
import { selectIsUserLoggedIn } from '@/rdx/session/selectors';
import { countOrders, describeProvider, type EventBuilder, forEachProvider } from './describe';

/** How the app was opened. */
export type RestaurantAppOpenType = 'ui_mounted' | 'log_in' | 'return_from_background';
/** How the app was closed. */
export type RestaurantAppCloseType = 'close_app_button' | 'log_out_button' | 'moved_to_background';

/**
 * An account with providers 11 and 12 gives two records with the same `app_open_type`, each with
 * the counts of its own provider.
 */
const restaurantAppOpened: EventBuilder<[{ type: RestaurantAppOpenType }]> = (state, { type }) =>
  selectIsUserLoggedIn(state)
    ? forEachProvider(state, (id) => ({
        type: Type.RESTAURANT_APP_OPENED,
        ...describeProvider(state, id),
        ...countOrders(state, id),
        app_open_type: type,
      }))
    : [];

/**
 * At a logout this has to be reported while the session still exists. Afterwards the list is empty
 * and nothing is queued.
 */
const restaurantAppClosed: EventBuilder<[{ type: RestaurantAppCloseType }]> = (state, { type }) =>
  selectIsUserLoggedIn(state)
    ? forEachProvider(state, (id) => ({
        type: Type.RESTAURANT_APP_CLOSED,
        ...describeProvider(state, id),
        ...countOrders(state, id),
        app_close_type: type,
      }))
    : [];

/**
 * Needs the provider ids in the state: without them there is no record.
 */
const accountRecoverySuccessViaPin: EventBuilder<[]> = (state) =>
  forEachProvider(state, (id) => ({ type: Type.ACCOUNT_RECOVERY_LOGGED_IN_VIA_PIN, ...describeProvider(state, id) }));

export const accountEvents = {
  // These two are sent before the sign-in, so they contain no provider.
  accountRecoveryAlreadyHavePinTapped: () => ({ type: Type.ACCOUNT_RECOVERY_ALREADY_HAVE_PIN_TAPPED }),
  accountRecoveryFlowInitiated: () => ({ type: Type.ACCOUNT_RECOVERY_DONT_KNOW_PASSWORD_TAPPED }),
  accountRecoverySuccessViaPin,
  restaurantAppClosed,
  restaurantAppOpened,
};
