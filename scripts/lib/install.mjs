import { existsSync, readFileSync, rmSync } from 'node:fs';
import { during, fail, failWith, run } from './terminal.mjs';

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

// On Windows npm is a script, which only the shell can start.
const NPM = process.platform === 'win32' ? ['cmd', '/c', 'npm'] : ['npm'];
// Npm would wait a whole minute before its last attempt. And no package needs its install script here, so that none runs.
const OPTIONS = ['--no-audit', '--no-fund', '--ignore-scripts', '--fetch-retry-maxtimeout=10000'];
const NO_LINE = /ENOTFOUND|ECONNREFUSED|ETIMEDOUT|EAI_AGAIN|ECONNRESET|ENOTCACHED/;

const runNpm = (...args) => run([...NPM, ...args, ...OPTIONS], { capture: true });

/** Npm would look up a name that nobody knows for each of a thousand packages. What earlier installs left may do. */
const installAll = async () => {
  const { output } = await runNpm('ping');
  return /ENOTFOUND|EAI_AGAIN/.test(output) ? runNpm('ci', '--offline') : runNpm('ci');
};

/** Installs what is missing; does nothing when all is there. */
export const install = async () => {
  if (isInstalled()) return;
  const { code, output } = await during('Installing packages (a minute or two, once)…', installAll);
  // On a full disk npm leaves files out, and calls that a success.
  if (code === 0 && !output.includes('ENOSPC')) return;
  rmSync('node_modules/.package-lock.json', { force: true });
  if (NO_LINE.test(output)) {
    fail('The npm registry cannot be reached. Check the network, or `npm config get registry`, and try again.');
  }
  failWith('The packages could not be installed:', output);
};
