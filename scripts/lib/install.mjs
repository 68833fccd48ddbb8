import { existsSync, readFileSync } from 'node:fs';
import { fail, run, step } from './terminal.mjs';

const OLDEST_NODE = [20, 19, 4];

const checkNode = () => {
  const version = process.versions.node.split('.').map(Number);
  const difference = OLDEST_NODE.map((part, index) => version[index] - part).find((part) => part !== 0) ?? 0;
  if (difference < 0) {
    fail(
      `Node.js ${process.versions.node} is too old. Install ${OLDEST_NODE.join('.')} or newer from https://nodejs.org.`,
    );
  }
};

const readPackages = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

/** Whether node_modules holds what the lock file asks for. */
const isInstalled = () => {
  if (!existsSync('node_modules/.package-lock.json')) return false;
  const wanted = readPackages('package-lock.json');
  const present = readPackages('node_modules/.package-lock.json');
  const isMissing = ([path, entry]) =>
    path !== '' && !entry.optional && !entry.devOptional && present[path]?.version !== entry.version;
  return !Object.entries(wanted).some(isMissing);
};

const explain = (output) => {
  if (/ENOSPC/.test(output)) return 'There is no space left on the disk. Free about 1.5 GB and try again.';
  if (/ENOTFOUND|ECONNREFUSED|ETIMEDOUT|EAI_AGAIN|ECONNRESET/.test(output)) {
    return 'The npm registry cannot be reached. Check the network, or `npm config get registry`, and try again.';
  }
  return `The packages could not be installed:\n${output.trim().split('\n').slice(-12).join('\n')}`;
};

/** Installs what is missing; does nothing when all is there. */
export const install = async () => {
  checkNode();
  if (isInstalled()) return;
  step('Installing packages (about a minute, once)…');
  const command = process.platform === 'win32' ? 'npm.cmd' : 'npm';
  const { code, output } = await run(command, ['ci', '--no-audit', '--no-fund'], { capture: true });
  if (code !== 0) fail(explain(output));
};
