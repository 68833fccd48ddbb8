/*
 * Tests the printers' HTTP interface against a sandbox that is started anew for each test, so jobs
 * and settings don't carry over. Jobs are sent with `fetch`, as an app would send them, while
 * `sandbox.operator` changes the printer and reads the recorded jobs directly. That lets a test
 * compare the answer with what was recorded.
 */
import { type Sandbox, startSandbox } from './startSandbox';

const command = { type: 'text', text: 'Soup\n', align: 'left', bold: false, underline: false, width: 12, height: 24 };
const job = { target: 'SIM:kitchen', commands: [command] };

let sandbox: Sandbox;

beforeEach(async () => {
  sandbox = await startSandbox();
});
afterEach(() => sandbox.close());

const list = async () => (await fetch(`${sandbox.url}/sandbox/printers`)).json();
const print = (body: object, headers = {}) =>
  fetch(`${sandbox.url}/sandbox/printers/jobs`, { method: 'POST', body: JSON.stringify(body), headers });

// The columns are the status, how many printers the search finds, the HTTP status for a job, and
// the recorded problem. A job that fails at the printer is still recorded.
test.each([
  ['ready', 1, 200, undefined],
  ['no_paper', 1, 503, 'out of paper'],
  ['cover_open', 1, 503, 'open'],
  ['off', 0, 503, 'switched off'],
] as const)('a printer that is %s', async (status, found, answer, problem) => {
  sandbox.operator.setPrinter({ target: 'SIM:kitchen', status });
  expect(await list()).toEqual({ printers: [{ name: 'TM-m30', target: 'SIM:kitchen' }].slice(0, found) });
  expect((await print(job)).status).toBe(answer);
  expect(sandbox.operator.readPrintJobs()).toMatchObject([{ printer: 'TM-m30', commands: [command], problem }]);
});

test('a slow printer responds once the paper has come out', async () => {
  sandbox.operator.setPrinter({ target: 'SIM:kitchen', delay_ms: 50 });
  const startedAt = Date.now();
  expect((await print(job)).status).toBe(200);
  expect(Date.now() - startedAt).toBeGreaterThanOrEqual(50);
  expect(sandbox.operator.readPrintJobs()).toHaveLength(1);
});

// These jobs are turned away before they reach a printer, so they leave no record, unlike a job
// that meets an empty paper roll.
test.each<[string, object, object, number]>([
  ['for an unknown printer', { ...job, target: 'SIM:bar' }, {}, 404],
  ['with an unknown command', { ...job, commands: [{ ...command, type: 'sing' }] }, {}, 400],
  ['without sizes', { ...job, commands: [{ ...command, width: undefined }] }, {}, 400],
  ['from another site', job, { Origin: 'https://elsewhere.example' }, 403],
])('a job %s is refused', async (_, body, headers, status) => {
  expect((await print(body, headers)).status).toBe(status);
  expect(sandbox.operator.readPrintJobs()).toEqual([]);
});
