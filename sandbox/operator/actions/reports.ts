import { intFrom, oneOf, optional, text } from '../../../src/api/contract/schema';
import { reportBackends } from '../../reports/Reports';
import { action } from '../Action';
import { accountNamed } from '../find';

export const reportActions = {
  /** Sends a silent push that requests the logs of the tablet on which this account is signed in. */
  requestLogs: action({ username: text }, ({ username }, { platform, reports }) =>
    reports.requestLogs(String(accountNamed(platform, username).id)),
  ),
  /** The last reports, oldest first. Each file can be read at `GET /sandbox/reports/<number>/<index of the file>`. */
  readReports: action({}, (_request, { reports }) =>
    reports.all.map(({ files, ...report }) => ({
      ...report,
      files: files.map(({ name, type, content }) => ({ name, type, size: content.length })),
    })),
  ),
  /** Makes a backend for reports refuse requests, or drop their connections. */
  addReportFault: action(
    {
      backend: oneOf(...reportBackends),
      path: optional(text),
      http_status: optional(intFrom(400)),
      times: optional(intFrom(1)),
    },
    (fault, { reports }) => reports.addFault({ ...fault }),
  ),
  clearReportFaults: action({}, (_request, { reports }) => reports.clearFaults()),
};
