/*
 * Lets the operator change what the platform stores about providers and accounts, such as
 * availability, settings, triggered actions and air alerts. The actions look up their target and
 * write to it directly, so the handlers for clients see the new state the next time they read it.
 * Points in time are stored as absolute seconds, computed from `platform.now`, and new records get
 * their ids from `platform.nextId()`.
 */
import {
  ProviderActivityStatusForPolling,
  TriggeredActionTypeForApp,
} from '../../../src/api/contract/enums/DeliveryProviderAppService';
import { providerInfo } from '../../../src/api/contract/records/provider';
import { enumOf, int, intFrom, optional, text } from '../../../src/api/contract/schema';
import { action } from '../Action';
import { accountNamed, findProvider } from '../find';

/**
 * Limits the triggered actions of a provider and also the messages of an account.
 */
const MAX_ACTIONS = 100;
const { fields } = providerInfo;

/**
 * Serves twice: as the request's fields in `changeProvider`, and as the list of names that may be
 * copied into the provider's info.
 */
const changeableFields = {
  provider_name: optional(fields.provider_name),
  icon: optional(fields.icon),
  schedule: optional(fields.schedule),
  provider_status_scheduling_time_values: optional(fields.provider_status_scheduling_time_values),
  provider_settings: optional(fields.provider_settings),
  restrict_order_delaying: optional(fields.restrict_order_delaying),
  is_image_uploaded: optional(fields.is_image_uploaded),
  average_cooking_time: optional(fields.average_cooking_time),
  created: optional(fields.created),
};

const SUGGESTION = { title: 'Busy kitchen?', description: 'Orders take longer than usual. Switch to busy mode?' };
const MESSAGE = { title: 'A message', description: 'Rain is coming: expect more orders tonight.' };

export const providerActions = {
  /** Also sets `hidden` and `onboarding`, which staff can neither enter nor leave. */
  setAvailability: action(
    { provider_id: int, status: enumOf(ProviderActivityStatusForPolling), seconds: optional(intFrom(1)) },
    ({ provider_id, status, seconds }, { platform }) => {
      // Without `seconds` the status has no end. At 1000 with 600 seconds, it ends at 1600.
      const until = seconds === undefined ? null : platform.now + seconds;
      findProvider(platform, provider_id).availability = { status, until };
    },
  ),

  /** Clients fetch these settings only when they start. */
  changeProvider: action({ provider_id: int, ...changeableFields }, ({ provider_id, ...changes }, { platform }) => {
    const provider = findProvider(platform, provider_id);
    // Names that the table lacks, such as `city_id`, are dropped here and do not reach the
    // provider's info.
    const known = Object.entries(changes).filter(([name]) => name in changeableFields);
    // The merge is shallow: `provider_settings` or `schedule` replaces the whole former value, so
    // callers must pass it complete.
    provider.info = { ...provider.info, ...Object.fromEntries(known) };
  }),

  /** Afterwards the provider counts as one without a valid menu. */
  removeMenu: action({ provider_id: int }, ({ provider_id }, { platform }) => {
    findProvider(platform, provider_id).menu = [];
  }),

  /** Suggests busy mode to staff, or shows them a message. The next poll announces it. */
  triggerAction: action(
    { provider_id: int, type: enumOf(TriggeredActionTypeForApp), title: optional(text), description: optional(text) },
    ({ provider_id, type, ...texts }, { platform }) => {
      const provider = findProvider(platform, provider_id);
      const usual = type === TriggeredActionTypeForApp.MESSAGE ? MESSAGE : SUGGESTION;
      const id = platform.nextId();
      // The given texts come last and override the usual ones singly: a message with just a title
      // keeps the description about rain.
      const added = { id, type, createdAt: platform.now, wasFetched: false, answer: null, ...usual, ...texts };
      // Appends first and then cuts from the front, so the 101st action pushes out the oldest.
      provider.triggeredActions = [...provider.triggeredActions, added].slice(-MAX_ACTIONS);
      return { action_id: id };
    },
  ),

  /** A message for the whole account, shown until it counts as delivered. */
  addMessage: action({ username: text, message: text }, ({ username, message }, { platform }) => {
    const account = accountNamed(platform, username);
    const id = platform.nextId();
    account.messages = [...account.messages, { id, message, isDelivered: false }].slice(-MAX_ACTIONS);
    return { message_id: id };
  }),

  setUnreadSupportCases: action({ provider_id: int, count: intFrom(0) }, ({ provider_id, count }, { platform }) => {
    findProvider(platform, provider_id).unreadSupportCases = count;
  }),

  /** Takes the provider offline; orders that are not ready are cancelled after the given time. */
  startAirAlert: action(
    { provider_id: int, cancels_orders_in_seconds: optional(intFrom(0)) },
    ({ provider_id, cancels_orders_in_seconds = 600 }, { platform }) => {
      const provider = findProvider(platform, provider_id);
      const id = platform.nextId();
      // At 5000 the default gives 5600; with 0 seconds the time is reached at once.
      const cancelsOrdersAt = platform.now + cancels_orders_in_seconds;
      // Without an end, because clients are shown the alert just as long as the provider is not
      // taking orders.
      provider.availability = { status: 'inactive', until: null };
      // Replaces an earlier alert of this provider, whose id can then no longer be acknowledged.
      provider.airAlert = { id, cancelsOrdersAt, hasCancelled: false, isAcknowledged: false };
      return { air_alert_action_id: id };
    },
  ),
};
