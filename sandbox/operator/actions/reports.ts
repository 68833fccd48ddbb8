import { intFrom, oneOf, optional, text } from '../../../src/api/contract/schema';
import { reportBackends } from '../../reports/Reports';
import { action } from '../Action';
import { accountNamed } from '../find';

export const reportActions = {
  /** Asks the tablet on which this account is signed in for its logs, by a push that nobody sees. */
  askForLogs: action({ username: text }, ({ username }, { platform, reports }) =>
    reports.askForLogs(String(accountNamed(platform, username).id)),
  ),
  /** What tablets reported last, oldest first. Each file stands at `GET /sandbox/reports/<number>/<place in the list>`. */
  readReports: action({}, (_request, { reports }) =>
    reports.all.map(({ files, ...report }) => ({
      ...report,
      files: files.map(({ name, type, content }) => ({ name, type, size: content.length })),
    })),
  ),
  /** Makes a backend of the reports refuse, or break off, the requests to it. */
  spoilReports: action(
    {
      backend: oneOf(...reportBackends),
      path: optional(text),
      http_status: optional(intFrom(400)),
      times: optional(intFrom(1)),
    },
    (fault, { reports }) => reports.spoil({ ...fault }),
  ),
  mendReports: action({}, (_request, { reports }) => reports.clearFaults()),
};
