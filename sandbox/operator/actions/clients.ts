import { findEventProblems } from '../../../src/api/contract/records/analyticsEvents';
import { int, intFrom, oneOf, optional, record, text } from '../../../src/api/contract/schema';
import { refuseField } from '../../Refusal';
import { action } from '../Action';
import { choices } from '../choices';
import { faultFields } from '../Faults';
import { accountNamed } from '../find';
import { operationNames } from '../operationNames';
import { overview } from '../overview';

const MAX_PAST_ORDERS = 100_000;
const MAX_SHOWN_EVENTS = 100;

export const clientActions = {
  /**
   * Creates a test account: one restaurant, one with its own drivers, or a group of three kitchens. `past` sets how many
   * past orders each of them has, over how many days.
   */
  addAccount: action(
    {
      kind: optional(oneOf('test', 'drivers', 'group')),
      past: optional(record({ orders: intFrom(1), days: intFrom(1) })),
    },
    ({ kind = 'test', past }, { platform }) => {
      if (past && past.orders > MAX_PAST_ORDERS)
        throw refuseField('past', `past.orders must be at most ${MAX_PAST_ORDERS}`);
      const username = `${kind}-${platform.nextId()}`;
      const account = accountNamed(platform, username, past);
      return { username, password: account.password, provider_ids: account.providerIds };
    },
  ),

  /** Signs every client of the account out. */
  endSessions: action({ username: text }, ({ username }, { platform }) => {
    platform.sessions.endAll(accountNamed(platform, username));
  }),

  addFault: action(faultFields, (fault, { faults }) => {
    if ((fault.http_status ?? 200) > 599) throw refuseField('http_status', 'http_status must be below 600');
    faults.add(fault);
  }),
  clearFaults: action({}, (_request, { faults }) => faults.clear()),

  /** The last requests, oldest first. */
  readLog: action({ operation: optional(oneOf(...operationNames)), after: optional(int) }, (request, { log }) =>
    log.read(request),
  ),
  /** The app-log entries and analytics events that clients uploaded last. */
  readUploads: action({}, (_request, { platform }) => ({
    log_entries: platform.logEntries.all,
    analytics_events: platform.analyticsEvents.all,
  })),
  /** The last analytics events, newest first, each with its violations of the event schema. */
  readEvents: action({}, (_request, { platform }) =>
    platform.analyticsEvents.all
      .slice(-MAX_SHOWN_EVENTS)
      .reverse()
      .map((event) => ({ event, problems: findEventProblems(event) })),
  ),
  readChoices: action({}, () => choices),
  readOverview: action({}, (_request, context) => overview(context)),
};
