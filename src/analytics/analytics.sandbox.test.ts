/*
 * Runs the services and all epics of the app against a sandbox platform, without screens. The
 * tests report events, wait until they have been sent, and then read on the platform's side what
 * arrived and which problems it found there. This covers the builders, the queue and the sending
 * together. Both tests share one sandbox, so its events add up, and the second test looks only at
 * those that came after its own starting point.
 */
import { combineEpics } from '@/foundation/effects/combineEpics';
import { flagsService } from '@/foundation/flags';
import { logger } from '@/foundation/logger';
import { createAppServices } from '@/getApp';
import { allEpics } from '@/rdx/allEpics';
import { requestEventFlushAction } from '@/rdx/analytics/slice';
import { runOrderCommandAction } from '@/rdx/order/actions';
import { updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';
import { startOnSandbox } from '@/rdx/testing/startOnSandbox';
import { requestLogout } from '@/rdx/transientSession/slice';
import { launchPastOrderSupportWebview } from '@/rdx/webappGateway/slice';
import { type Sandbox, startSandbox } from '../../sandbox/startSandbox';

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());

/** Starts the whole app without its screens, and signs in. */
const startShift = async () => {
  const services = await createAppServices();
  const { analytics } = services;
  const app = await startOnSandbox(sandbox, { epic: combineEpics(...allEpics), services });
  // Has to come before the first event, because a report without a store is logged and lost.
  analytics.init({ appStore: app, flagsService });
  // The functions that build the records are loaded with the first event.
  analytics.events.menuSearchOpened({ providerId: app.providerIds[0] ?? 0 });
  // A filled queue shows that the builders are loaded. From here on each event is built within its
  // call, from the state of that moment, and not after an import that may end when the state has
  // changed.
  await app.until((state) => state.analytics.queueSize > 0);
  return { ...app, events: analytics.events };
};

/**
 * Puts the oldest event first. The second test relies on this when it cuts off the earlier events
 * with `slice(before)`.
 */
const readEvents = () => sandbox.operator.readEvents().reverse();

test('a shift sends valid events about staff and orders to the platform', async () => {
  const { dispatch, until, events, providerIds } = await startShift();
  // Only watches: the errors are still logged as usual. It starts after the sign-in, so errors
  // from there are not counted.
  const failures = jest.spyOn(logger, 'error');
  const [providerId = 0] = providerIds;
  const { order_id } = sandbox.operator.addOrder({ provider_id: providerId });
  const orderId = String(order_id);
  // Events about an order read it from the store, so the test must not go on before it has arrived
  // there.
  await until(({ order }) => Boolean(order.ordersMap[orderId]));

  // The 900 seconds must come back as `selected_cooking_time_seconds: 900`.
  dispatch(runOrderCommandAction({ type: 'DO_DELAY', payload: { order_id: orderId, delay_time_in_seconds: 900 } }));
  dispatch(
    updateProviderAvailabilityAsyncAction.request({
      providerId,
      requestedAvailabilityState: 'busy',
      providerStatusTransitionToActiveAfterSeconds: 1800,
    }),
  );
  dispatch(launchPastOrderSupportWebview({ providerId, orderIdApi: 7 }));
  const item = { providerId, stableId: 's', itemId: 1, itemName: 'Soup', itemType: 'dish' } as const;
  events.menuItemAvailabilityUpdated({ ...item, source: 'Search', fromState: 'available', toState: 'notToday' });
  events.showPhoneNumberButtonTapped({ orderId });
  events.inAppNotificationBellTapped({ hasUnreadNotifications: false });
  events.airAlertModalShown({ providerId, airAlertActionId: 3 });
  // No event may arrive for this notification id, and it must not be logged as an error either.
  events.inAppNotificationRowTapped({ notificationId: 404 });
  // No order has this id, so building the event fails. The calls after it must still work, and the
  // failure must be the only one in the log.
  events.newOrderRowTapped({ orderId: 'gone' });
  // Reported before the logout, because its builder returns no records once nobody is signed in.
  events.restaurantAppClosed({ type: 'log_out_button' });
  dispatch(requestLogout({ shouldResetToken: true }));
  // The events are read as soon as the token is gone, so the logout has to send the queue before
  // that.
  await until(({ session }) => !session.credentials.refreshToken);

  const sent = readEvents();
  // Comparing with an empty list makes a failure print the invalid events and their problems.
  expect(sent.filter(({ problems }) => problems.length > 0)).toEqual([]);
  // Shortens the types, so `delivery_provider_restaurant_app_air_alert_modal_shown` becomes
  // `app_air_alert_modal_shown`. If a type was sent more than once, the last event wins.
  const eventsByType = Object.fromEntries(
    sent.map(({ event }) => [String(Reflect.get(event, 'type')).replace('delivery_provider_restaurant_', ''), event]),
  );
  const identity = {
    entity_id: { type: 'provider', value: providerId },
    provider_id: providerId,
    provider_ids: providerIds,
  };
  expect(eventsByType).toMatchObject({
    app_new_order_received: { identity, order_id, full_order_id: orderId, pending_acceptance_order_count: 1 },
    app_new_order_accepted_with_cooking_time_adjustment: { selected_cooking_time_seconds: 900 },
    app_activity_status_changed: { from_status: 'active', to_status: 'busy', duration_selected_s: 1800 },
    app_support_entry_point_launched: { entry_point_type: 'PastOrder', active_order_id: 7, active_order_state: null },
    app_menu_item_availability_updated: { item_id: 1, from_state: 'available', to_state: 'notToday' },
    app_show_phone_number_button_tapped: { order_id, order_status: expect.any(String) },
    app_notification_bell_tapped: { has_unread_notifications: false },
    app_air_alert_modal_shown: { air_alert_action_id: 3, affected_orders_count: 1 },
    app_restaurant_app_closed: { active_order_count: 1, app_close_type: 'log_out_button' },
  });
  // The change had no reason: its builder turns `null` into `undefined`, so the field must be
  // missing and not `null`.
  expect(eventsByType.app_activity_status_changed).not.toHaveProperty('inactive_reason');
  expect(eventsByType).not.toHaveProperty('app_notification_row_tapped');
  expect(failures.mock.calls.filter(([message]) => message === 'Failed to process analytics event')).toEqual([
    [expect.anything(), { err: expect.anything(), event: { orderId: 'gone' } }],
  ]);
});

test('before the sign-in, only events of the account recovery are sent', async () => {
  const { dispatch, until, events } = await startShift();
  dispatch(requestLogout({ shouldResetToken: true }));
  await until(({ session }) => !session.credentials.refreshToken);
  // Leaves out what the first test, the sign-in and the logout have sent.
  const before = readEvents().length;
  events.accountRecoveryFlowInitiated();
  // Concerns a provider, so after the logout it must not reach the platform.
  events.menuSearchOpened({ providerId: 1 });
  // Asks for the sending now, so that the test need not wait for the queue's own time.
  dispatch(requestEventFlushAction());
  // An event may be in the queue or in the current batch, so both must be empty before the result
  // is read.
  await until(({ analytics }) => analytics.queueSize === 0 && analytics.eventBatch.events.length === 0);
  expect(readEvents().slice(before)).toMatchObject([
    { event: { type: 'delivery_provider_restaurant_app_account_recovery_dont_know_password_tapped' }, problems: [] },
  ]);
});
