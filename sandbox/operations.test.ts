/*
 * Runs every operation of the contract's endpoint table against a live sandbox, with two tests for
 * each. The first brings the sandbox into a fitting state, sends a sample request and compares the
 * reply with its schema. The second sends an empty request, once signed in and once as a stranger.
 * All tests share one sandbox and one client, but beforeEach signs in to a new account and sets
 * provider_id, which the sample functions read when they are called.
 */
import type { Endpoint, RequestOf } from '../src/api/contract/endpoint';
import { type Endpoints, endpoints } from '../src/api/contract/endpoints';
import type { ExtendedProviderOrderState } from '../src/api/contract/enums/DeliveryProviderAppService';
import { findProblems } from '../src/api/contract/schema';
import type { OrderOptions } from './content/orderOptions';
import { type Sandbox, startSandbox } from './startSandbox';
import { TestClient } from './testClient';

let sandbox: Sandbox;
let client: TestClient;
let provider_id = 0;

beforeAll(async () => {
  sandbox = await startSandbox();
  client = new TestClient(sandbox.url);
});
afterAll(() => sandbox.close());

// A new account for each test, so that the operations don't influence each other.
beforeEach(async () => {
  const account = sandbox.operator.addAccount({ kind: 'drivers' });
  [provider_id] = account.provider_ids;
  await client.signIn(account.username);
});

/**
 * Adds an order and moves it to the state that the tested operation expects. The returned ids can
 * serve as a whole request or be spread into a larger one.
 */
const order = (options: OrderOptions, state: ExtendedProviderOrderState = 'waiting_confirmation') => {
  const { order_id } = sandbox.operator.addOrder({ provider_id, ...options });
  sandbox.operator.moveOrder({ order_id, state });
  return { order_id, provider_id, city_id: 1 };
};

/**
 * Confirming and refusing a cash payment share this setup: the order first reaches waiting_pickup,
 * and then its courier arrives.
 */
const cashOrder = () => {
  const ids = order({ payment: 'cash' }, 'waiting_pickup');
  sandbox.operator.moveCourier({ order_id: ids.order_id, state: 'arrived_to_provider' });
  return ids;
};

/**
 * Finds an order in the new account's history that passes the test. If there is none, both ids
 * become 0, so that rateCourier answers NOT_EXISTS and the test fails there.
 */
const pastOrder = async (test: (order: { courier: { courier_id: number | null } }) => boolean = () => true) => {
  const all = { provider_id, start: 0, end: 1_000_000 };
  const { orders } = await client.call(endpoints.deliveryProviderApp.getOrderHistoryDetails2, all);
  const { order_id = 0, courier } = orders.find(test) ?? {};
  return { order_id, courier_id: courier?.courier_id ?? 0 };
};

/**
 * Triggers a new action on each call, so that the request names one that exists and belongs to
 * this test's provider.
 */
const action = () => ({ provider_id, ...sandbox.operator.triggerAction({ provider_id, type: 'STATUS_SUGGESTION' }) });

/**
 * Requests a PIN before the calls that depend on one. The device id contains the provider's id,
 * which keeps the tests' devices apart, and it is returned because the following request must name
 * the same device.
 */
const pin = async () => {
  const device_id = `device-${provider_id}`;
  const { username } = await client.call(endpoints.deliveryProviderApp.getProfileInfo2, {});
  await client.call(endpoints.deliveryProviderAppNoAuth.generatePin, { email: `${username}@example.org`, device_id });
  return { device_id };
};

const group = { order_state_change_metadata: {} };
const flags = { active_feature_flags: {} };
const ids = () => ({ provider_ids: [provider_id] });
const provider = () => ({ provider_id });
/**
 * Without "as const" the type of hide_navigation would widen from true to boolean.
 */
const support = () => ({ provider_id, city_id: 1, hide_navigation: true as const });
const entry = { level: 'info', message: 'orderRequestSent', data: { orderId: 1 }, metadata: {} } as const;

/**
 * Requires a sample for each endpoint of the contract: a new operation without one is a type
 * error. A sample may be asynchronous when it must first ask the sandbox for an id.
 */
type Samples = {
  [S in keyof Endpoints]: {
    [M in keyof Endpoints[S]]: Endpoints[S][M] extends Endpoint
      ? () => RequestOf<Endpoints[S][M]> | Promise<RequestOf<Endpoints[S][M]>>
      : never;
  };
};

const samples: Samples = {
  deliveryProviderApp: {
    acceptOrder2: () => ({ ...order({}), ...flags, ...group, delay_time_seconds: 1200 }),
    rejectOrder2: () => ({ ...order({}), reason: 'closed', reason_data: {}, ...flags, ...group }),
    // Here and below, the options and the state of the order go together: a deferred order is
    // accepted, a scheduled one waits for the confirmation of its preparation, and a takeaway
    // order waits for its pickup.
    startWaitingForPrepConfirmation: () => order({ dispatch_type: 'deferred' }, 'accepted'),
    confirmPreparing2: () => order({ dispatch_type: 'scheduled' }, 'waiting_preparing_confirmation'),
    finishPreparation2: () => ({ ...order({}, 'preparing'), ...group }),
    setOrderAsPickedUp2: () => order({ delivery_type: 'takeaway' }, 'waiting_pickup'),
    setOrderAsDelivered2: () => order({ delivery_type: 'own_delivery' }, 'picked_up'),
    confirmCashPayment2: cashOrder,
    rejectCashPayment2: cashOrder,
    getAllowedCookingDurations2: () => ({ ...order({}), can_provider_decrease_cooking_duration: true }),
    // One order of each type lets a single reply test the schema against all of these types.
    getOrdersByIdsForProviders: () => {
      const { order_ids } = sandbox.operator.addOrderOfEachType({ provider_id });
      return { requests_per_provider: [{ provider_id, order_ids }] };
    },
    // Adds the same orders as the sample above, but names none of them in the request.
    pollForProviders: () => {
      sandbox.operator.addOrderOfEachType({ provider_id });
      return { requests_per_provider: [{ provider_id, order_ids: [] }] };
    },
    getOrderHistoryDetails2: () => ({ provider_id, start: 1_000_000, end: 0 }),
    getOrderHistoryPages2: () => ({ provider_id, page_size: 20, start_ts: 0, end_ts: 9_999_999_999, limit: 10_000 }),
    // An order without a courier has the courier_id null, which pastOrder would turn into 0. The
    // handler compares the ids strictly and would refuse that.
    rateCourier: async () => ({
      ...(await pastOrder(({ courier }) => courier.courier_id !== null)),
      provider_id,
      rating: { type: 'negative', reasons: ['arrived_too_late'], description: null },
    }),
    appInstalled: () => ({}),
    getChangeReasonsToInactive: () => ({ version: 'v2', locale: 'et-EE' }),
    getProfileInfo2: () => ({}),
    getProviderInfo2: () => ({}),
    getProviderMenuItemCountsByStatus: () => ({}),
    getProvidersInfo: () => ({ should_skip_cache: 1 }),
    haltOperations: provider,
    setBusy: () => ({ provider_id, provider_status_transition_to_active_after_seconds: 900 }),
    setInactive2: () => ({ provider_id, provider_exit_survey: { exit_reasons_list: [], custom_reason: null } }),
    setProfileInfo2: () => ({ locale: 'ka-GE' }),
    startWorking2: provider,
    targetGetDeliveryProviderAppParameters: () => ({ event_key: 'delivery_provider_flags_with_auth', city_id: 1 }),
    updateDeviceInfo2: () => ({ device_token: 'push' }),
    getNotifications: () => ({ language: 'en-US', ...ids(), limit: 25, offset: 0 }),
    getNotificationsSettings: ids,
    getNotificationsSummary: ids,
    getProviderMessages: () => ({}),
    getTriggeredActionDetails: () => ({ ...action(), locale: 'en-US' }),
    getUnreadSupportCaseCounts: ids,
    // Leaves out provider_ids, so the page covers all providers of the account. The fallback id 0
    // leads to a refusal if the account has no notifications.
    markNotificationRead: async () => {
      const page = { language: 'en-US', limit: 1, offset: 0 };
      const { notifications } = await client.call(endpoints.deliveryProviderApp.getNotifications, page);
      return { notification_id: notifications[0]?.id ?? 0, provider_id };
    },
    // An answer needs no earlier call of getTriggeredActionDetails.
    notifyTriggeredActionResponse: () => ({ ...action(), action_taken: 'declined' }),
    setNotificationsSetting: () => ({
      notification_type: 'ORDER_DEDUCTION',
      provider_id,
      permission_level: 'NOT_ALLOWED',
    }),
    // What addMessage returns is itself the request, so it has to contain the message_id.
    setProviderMessageAsDelivered: async () => {
      const { username } = await client.call(endpoints.deliveryProviderApp.getProfileInfo2, {});
      return sandbox.operator.addMessage({ username, message: 'New packaging rules from Monday.' });
    },
  },
  deliveryProvider: {
    // The token is read when the sample runs; while this table is built, there is no client yet.
    logout: () => ({ refresh_token: client.refreshToken }),
    logoutAllOtherSessions: () => ({ refresh_token: client.refreshToken }),
  },
  deliveryProviderNoAuth: {
    // Uses a fixed account name instead of asking for the current one, so the sandbox must know
    // this account by the time the test runs.
    deliveryAuthenticate: () => ({
      username: 'test-1',
      password: 'test-1',
      device_name: 'guest',
      device_os_version: '13',
      device_uid: 'd-1',
    }),
    deliveryGetAccessToken: () => ({ refresh_token: client.refreshToken }),
  },
  deliveryProviderAppNoAuth: {
    appOpened2: () => ({}),
    generateCredentials: async () => ({ ...(await pin()), validated_pin: '123456', password: 'a new password' }),
    // This address isn't derived from an account as in pin, and the call must succeed all the
    // same.
    generatePin: () => ({ email: 'nobody@example.org', device_id: 'd-1' }),
    getAppLocales2: () => ({}),
    getInitializationInfo: () => ({}),
    validatePin: async () => ({ ...(await pin()), pin: '123456' }),
  },
  deliveryPolling: {
    polling: () => {
      sandbox.operator.addOrderOfEachType({ provider_id });
      return { order_ids: [] };
    },
  },
  deliveryMenu: {
    getMenu: provider,
    updateMenuItemAvailability: async () => {
      const [menu_item_id = 0] = await client.getDishIds(provider_id);
      return { menu_item_id, to_status: 'out_of_stock', should_schedule_in_stock_transition: true, provider_id };
    },
  },
  appLog: { log: () => ({ entries: [entry] }) },
  appLogNoAuth: { logNoAuth: () => ({ entries: [entry] }) },
  event: { restaurantAppBulkStore: () => ({ events: [{ type: 'anything' }] }) },
  eventNoAuth: { restaurantAppBulkStoreWithoutAuth: () => ({ events: [] }) },
  dpPlatformStatusNoAuth: {
    getPlatformStatus: () => {
      sandbox.operator.setIncident({ status: 'major_outage' });
      return { city_id: 0 };
    },
  },
  dpUkraineAirAlert: {
    // The result of startAirAlert is the request here, while the next sample needs only its
    // effect.
    acknowledgeProviderDeactivation: () => sandbox.operator.startAirAlert({ provider_id }),
    getRecentAirAlertActionDetailsForProvider: () => {
      sandbox.operator.startAirAlert({ provider_id });
      return { provider_id };
    },
  },
  supportWebappGatewayProvider: {
    providerLaunchWebviewActiveOrder: () => ({ ...support(), ...order({}) }),
    providerLaunchWebviewPastOrder: async () => ({ ...support(), order_id: (await pastOrder()).order_id }),
    providerLaunchWebviewSidemenu: support,
  },
  translationNoAuth: { getTranslations: () => ({ scope: 'provider', locale: 'sv-SE' }) },
};

type Sample = () => RequestOf<Endpoint> | Promise<RequestOf<Endpoint>>;
/**
 * The precise types have done their work above. These wider ones allow a lookup by any service and
 * operation name.
 */
const sampleTable: Record<string, Record<string, Sample>> = samples;
const endpointTable: Record<string, Record<string, Endpoint>> = endpoints;

/**
 * test.each needs its table while the file loads, before beforeAll runs, so the cases hold the
 * sample functions and not their results.
 */
const cases = Object.entries(endpointTable).flatMap(([service, operations]) =>
  Object.entries(operations).map(([name, endpoint]) => ({ name, endpoint, sample: sampleTable[service]?.[name] })),
);

test.each(cases)('$name returns what the contract defines', async ({ endpoint, sample }) => {
  const { code, message, data } = await client.ask(endpoint, (await sample?.()) ?? {});
  expect({ code, message }).toEqual({ code: 0, message: 'OK' });
  expect(findProblems(endpoint.reply, data)).toEqual([]);
});

test.each(cases)('$name refuses requests without a token or with missing fields', async ({ name, endpoint }) => {
  // A field counts as required when its schema has no isOptional key.
  const fields = Object.entries(endpoint.request.fields).filter(([, field]) => !('isOptional' in field));
  // This operation also answers 702 without its field, but doesn't list what is missing.
  const isTokenCall = name === 'deliveryGetAccessToken';
  const signedIn = await client.ask(endpoint, {});
  // An empty request is valid exactly when no field is required. Otherwise the reply names all
  // missing fields, in the order of the contract.
  expect(signedIn.code).toBe(fields.length > 0 ? 702 : 0);
  const named = signedIn.validation_errors?.map(({ field }) => field);
  if (fields.length > 0) expect(named).toEqual(isTokenCall ? undefined : fields.map(([field]) => field));
  const stranger = await new TestClient(sandbox.url).ask(endpoint, {});
  // The token is checked before the fields: a stranger gets 503 from a jwt endpoint even though
  // fields are missing too. Elsewhere signing in makes no difference.
  expect(stranger.code).toBe(endpoint.auth === 'jwt' ? 503 : signedIn.code);
});
