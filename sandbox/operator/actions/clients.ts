import { int, oneOf, optional, text } from '../../../src/api/contract/schema';
import { refuseField } from '../../Refusal';
import { action } from '../Action';
import { choices } from '../choices';
import { faultFields } from '../Faults';
import { accountNamed } from '../find';
import { operationNames } from '../operationNames';
import { overview } from '../overview';

export const clientActions = {
  /** Opens a test account of its own: one restaurant, one with its own drivers, or a group of three kitchens. */
  addAccount: action({ kind: optional(oneOf('test', 'drivers', 'group')) }, ({ kind = 'test' }, { platform }) => {
    const username = `${kind}-${platform.nextId()}`;
    const account = accountNamed(platform, username);
    return { username, password: account.password, provider_ids: account.providerIds };
  }),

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
  readChoices: action({}, () => choices),
  readOverview: action({}, (_request, desk) => overview(desk)),
};
