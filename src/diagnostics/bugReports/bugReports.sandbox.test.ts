/*
 * Runs the three backends and the client against a local sandbox server that records the reports
 * it receives, while the files and Sentry are fakes. The tests compare what arrived with what was
 * sent, including the masking of secrets. The failure tests let the sandbox break requests and
 * move a fake clock through the pauses between retries. Each test gets a sandbox of its own, so
 * report numbers start at 1 again.
 */
import { crashReporters } from '@/platform/crashReporters/index.fake';
import { files } from '@/platform/files/index.fake';
import { outgoingFiles } from '@/platform/outgoingFiles/index.fake';
import { type Sandbox, startSandbox } from '../../../sandbox/startSandbox';
import { createErrorManager } from '../errorManager/createErrorManager';
import { BugReporterServiceClient } from './BugReporterService';
import { base64DataUrlFromDataString, createAttachments } from './createAttachments';
import { SentryBackend } from './SentryBackend';
import { ServiceDeskBackend } from './ServiceDeskBackend';
import { SlackBackend } from './SlackBackend';

let sandbox: Sandbox;

/**
 * Contains 0xff, which never occurs in UTF-8. If the picture were decoded and encoded like a text,
 * its bytes would change and the comparison would fail.
 */
const picture = new Uint8Array([0x89, 0x50, 0x4e, 0x47, 0xff, 0x00, 0xc3]);
const logLine = '2026-01-01 [I] #xhrReq {"password":"hot-soup-77"}';

const release = { release: '1.0.0', environment: 'test', dist: '1' };
const identity = { appVersion: '1.0.0', reportedBy: 'Mari' };

/**
 * The default applies to undefined only, so a test can pass '' to send a wrong token.
 */
const openServiceDesk = ({ token = 'Basic x' } = {}) =>
  new ServiceDeskBackend({
    getConfig: async () => ({
      ...identity,
      serviceDeskUrl: `${sandbox.url}/reports/service_desk`,
      serviceDeskId: '7',
      requestTypeId: '1',
      serviceDeskAuthToken: token,
      title: 'Issue',
    }),
  });

const openSlack = () =>
  new SlackBackend({
    apiUrl: `${sandbox.url}/reports/slack`,
    getConfig: async () => ({ ...identity, slackAuthToken: 'xoxb' }),
  });

const makeAttachments = () =>
  createAttachments({ screenshotUris: ['shot'], logFilePaths: ['log'], deviceInfo: { a: 1 } });

/** The files of the newest report, as they came. */
const readFiles = async () => {
  const report = sandbox.operator.readReports().at(-1);
  const contents = report?.files.map(async (_, index) =>
    Buffer.from(await (await fetch(`${sandbox.url}/sandbox/reports/${report.number}/${index}`)).arrayBuffer()),
  );
  return Promise.all(contents ?? []);
};

const expectFilesArrived = async () => {
  const contents = await readFiles();
  // `toContainEqual` compares the bytes and ignores the order, because the files are uploaded at
  // the same time.
  expect(contents).toContainEqual(Buffer.from(picture));
  expect(contents.map(String)).toContain('2026-01-01 [I] #xhrReq {"password":"<retracted>"}');
  expect(contents.map(String)).toContain('{\n  "a": 1\n}');
};

beforeEach(async () => {
  sandbox = await startSandbox();
  // The fakes are shared by all tests, so they are reset before this test's log and picture are
  // put in.
  crashReporters.reset();
  files.reset();
  files.contents.set('log', logLine);
  outgoingFiles.pictures.set('shot', picture);
});
afterEach(() => sandbox.close());

test('the service desk gets a request with the unchanged files, but without their secrets', async () => {
  // One screenshot, one log and the device info belong to three groups, so this covers three
  // uploads.
  const report = { description: 'No bell', attachments: makeAttachments(), backend: 'ServiceDesk' };
  const { reportLink } = await openServiceDesk().sendReport(report);
  expect(reportLink).toBe(`${sandbox.url}/sandbox#report-1`);
  expect(sandbox.operator.readReports()).toMatchObject([
    { description: 'Issue\n\nNo bell\n\nApp version: 1.0.0\nReported by Mari' },
  ]);
  await expectFilesArrived();
});

test('Slack gets a message, and the files in its thread', async () => {
  const report = { description: 'No bell', attachments: makeAttachments(), backend: 'Slack', slackChannel: 'C1' };
  expect(await openSlack().sendReport(report)).toEqual({ reportLink: `${sandbox.url}/sandbox#report-1` });
  expect(sandbox.operator.readReports()).toMatchObject([
    { description: 'Internal issue report\n\nNo bell\n\nApp version: 1.0.0\nReported by Mari' },
  ]);
  await expectFilesArrived();
  // Fails before anything is sent, as the channel is checked ahead of the first upload.
  await expect(openSlack().sendReport({ ...report, slackChannel: undefined })).rejects.toThrow(
    "[SlackBackend] Channel wasn't provided, but is required",
  );
});

test('the other attachments are sent when one cannot be read', async () => {
  // Comes first, because the backend throws when Sentry was not started.
  createErrorManager({ bugsnag: {}, sentry: { dsn: 'https://sentry.example/1', ...release } });
  const backend = new SentryBackend({ getConfig: async () => ({ reportedBy: 'Mari' }) });
  // 'gone' has no content in the fake, so reading it fails. Only the second attachment may arrive.
  const attachments = createAttachments({ logFilePaths: ['gone', 'log'] });
  await backend.sendReport({ description: '', attachments });
  expect(crashReporters.sentryCalls).toContainEqual(['captureMessage', 'Sentry Feedback', {}]);
  expect(crashReporters.sentryCalls).toContainEqual([
    'sendFeedback',
    { name: 'Mari', message: '', associatedEventId: expect.any(String) },
    [expect.objectContaining({ filename: attachments[1]?.name, contentType: 'text/plain' })],
  ]);
});

describe('when a backend fails', () => {
  // The requests are real, but the pauses between them are faked.
  beforeEach(() => jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] }));
  afterEach(() => jest.useRealTimers());

  // Returns 'sent' or the error as a string. The report isn't awaited directly, since its pauses
  // end only when the loop below moves the clock.
  const report = async (token?: string) => {
    let outcome: unknown;
    openServiceDesk({ token })
      .sendReport({ description: '', attachments: makeAttachments(), backend: 'ServiceDesk' })
      .then(
        () => {
          outcome = 'sent';
        },
        (error) => {
          outcome = String(error);
        },
      );
    // Each step lets real network events through, then adds 20 ms of fake time. The limit of 2000
    // steps makes 40 seconds: enough for the 7 seconds of pauses that each retried request can
    // need, but less than the 60 seconds after which `post` gives up.
    for (let step = 0; outcome === undefined && step < 2000; step += 1) {
      await new Promise(setImmediate);
      await jest.advanceTimersByTimeAsync(20);
    }
    return outcome;
  };

  // The last column counts the reports that the sandbox holds afterwards. Three server errors are
  // just survived, since the fourth attempt succeeds after 1 + 2 + 4 seconds. A refused file still
  // leaves one report, because the request is created before the upload.
  test.each([
    ['recovers after two broken connections', { times: 2 }, 'sent', 1],
    ['recovers from a server error', { http_status: 503, times: 3 }, 'sent', 1],
    ['stays unreachable', {}, 'TypeError: fetch failed', 0],
    ['rejects the request', { http_status: 400, times: 1 }, 'AbortError: The operator refused it', 0],
    [
      'rejects a file',
      { path: '/attachTemporaryFile', http_status: 413, times: 1 },
      'ServiceDeskAttachmentError: Failed to attach file(s) to ticket: The operator refused it',
      1,
    ],
  ])('a backend that %s', async (_, fault, outcome, requests) => {
    sandbox.operator.addReportFault({ backend: 'service_desk', ...fault });
    expect(await report()).toBe(outcome);
    expect(sandbox.operator.readReports()).toHaveLength(requests);
  });

  test('a report fails when the response never ends', async () => {
    // The headers arrive, but the body stays open, so reading the JSON never finishes and only the
    // time limit can end the attempt.
    const answer = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response(new ReadableStream()));
    const sending = openServiceDesk().sendReport({ description: '', attachments: [], backend: 'ServiceDesk' });
    // Set up before the clock moves, so that the rejection already has a handler when it comes.
    const failure = expect(sending).rejects.toThrow('does not answer');
    // Four attempts of 60 seconds and 7 seconds of pauses make 247 seconds, which fit into these
    // 300.
    await jest.advanceTimersByTimeAsync(5 * 60_000);
    await failure;
    answer.mockRestore();
  });

  test('with a wrong token, the error names the flag to correct', async () => {
    expect(await report('')).toBe("AbortError: Invalid FF value for 'bugReporter.service_desk_token'");
  });
});

test('a text becomes a data URL', () => {
  expect(base64DataUrlFromDataString('é')).toBe('data:text/plain;base64,w6k=');
});

test('the client returns the links to all reports, and replaces a backend of the same name', async () => {
  const client = new BugReporterServiceClient([openServiceDesk()]);
  // Had the client kept both backends, the next line would get two links instead of one.
  await client.addBackend(openServiceDesk());
  expect(await client.sendReport('No bell', [])).toBe(`${sandbox.url}/sandbox#report-1`);
  // No backend of this name was added, so nothing is sent and the count stays at 1.
  await client.sendIssueReport({ description: '', attachments: [], backend: 'Sentry' });
  expect(sandbox.operator.readReports()).toHaveLength(1);
});
