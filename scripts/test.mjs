/** `npm test`: runs every check and every test, and prints the totals. */
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { buildAndroidApp } from './lib/androidRun.mjs';
import { begin } from './lib/begin.mjs';
import { provideChromium } from './lib/chromium.mjs';
import { install } from './lib/install.mjs';
import { complain, during, runTool, say } from './lib/terminal.mjs';
import { buildWebApp } from './lib/webBuild.mjs';

/**
 * Emptied and created again before the first test run, so that a report left by an earlier run
 * cannot be read as the result of this one.
 */
const RESULTS = '.cache/test-results';
const count = { passed: 0, failed: 0 };

/**
 * Counts a check or a build as one, whatever its size. Its output is shown only when it fails.
 */
const note = (name, isPassed, output) => {
  count[isPassed ? 'passed' : 'failed'] += 1;
  say(`${isPassed ? '✓' : '✖'} ${name}`);
  if (!isPassed) complain(output.trim());
};

/**
 * The exit code alone decides. The advice follows the tool's output, so it too is seen only after
 * a failure.
 */
const check = async (name, tool, args, advice = '') => {
  const { code, output } = await runTool(tool, args, { capture: true });
  note(name, code === 0, `${output.trim()}\n${advice}`);
};

/** Runs Jest projects and adds their tests to the count. A run that crashes counts as one failure. */
const test = async (name, projects, env = {}) => {
  // Named after the projects: `logic` and `ui` together write `.cache/test-results/logic-ui.json`.
  const file = `${RESULTS}/${projects.join('-')}.json`;
  const args = ['--selectProjects', ...projects, '--silent', '--json', `--outputFile=${file}`];
  const { code, output } = await during(`${name}…`, () => runTool('jest/bin/jest.js', args, { capture: true, env }));
  let results;
  try {
    // Throws if Jest stopped before it wrote its report. The output of the process is then the
    // only explanation there is.
    results = JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    note(name, false, output);
    return;
  }
  // Suites that failed before any of their tests ran, for example at an import. Jest does not
  // count them in `numFailedTests`, so they are added separately.
  const broken = results.testResults.filter(
    ({ status, assertionResults }) => status === 'failed' && !assertionResults.length,
  );
  count.passed += results.numPassedTests;
  count.failed += results.numFailedTests + broken.length;
  // Jest can exit with an error although no test failed. Without this extra failure the totals
  // would hide it, and the script would exit with 0.
  if (code !== 0 && results.numFailedTests + broken.length === 0) count.failed += 1;
  say(`${code === 0 ? '✓' : '✖'} ${name}: ${results.numPassedTests} of ${results.numTotalTests}`);
  for (const { message } of results.testResults.filter(({ status }) => status === 'failed')) complain(message);
};

begin(`npm test: runs every check and every test. CHROMIUM_PATH chooses the browser.
The tests of one file or folder: npx jest <path>`);
await install();
const chromium = await provideChromium();
for (const folder of [RESULTS, '.cache/e2e-pictures']) rmSync(folder, { recursive: true, force: true });
mkdirSync(RESULTS, { recursive: true });

/**
 * Not awaited here, so the build runs beside the checks below. `testBuilt` waits for the result.
 */
const webApp = buildWebApp();
// One after another, because each build uses all processors.
const androidApp = webApp.then(buildAndroidApp);
await Promise.all([
  check('types, Android', 'typescript/bin/tsc', ['--noEmit', '-p', 'tsconfig.json']),
  check('types, browser', 'typescript/bin/tsc', ['--noEmit', '-p', 'tsconfig.web.json']),
  check(
    'format and lint',
    '@biomejs/biome/bin/biome',
    ['check', '--error-on-warnings', '.'],
    '`npm run format` fixes the format, and most of the rest.',
  ),
  check('layers and cycles', '../scripts/layers.mjs', []),
]);
await test('unit and component tests', ['logic', 'ui']);

/**
 * The build itself counts as one check. If it fails, its tests are skipped, because there is
 * nothing to run them on.
 */
const testBuilt = async (name, build, testName, projects, env) => {
  const { code, output } = await build;
  note(name, code === 0, output);
  if (code === 0) await test(testName, projects, env);
};
await testBuilt('web app', webApp, 'browser tests', ['browser'], { CHROMIUM_PATH: chromium });
await testBuilt('Android app', androidApp, 'Android app on a fake tablet', ['android']);

say(`\n${count.passed} passed, ${count.failed} failed`);
process.exit(count.failed > 0 ? 1 : 0);
