import { existsSync, readFileSync, rmSync } from 'node:fs';
import { during, fail, failWith, run } from './terminal.mjs';

const readPackages = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;

/** True if node_modules contains the versions of the lock file. */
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
// By default, npm waits a minute before its last attempt. Install scripts are skipped, because no package needs its own here.
const OPTIONS = ['--no-audit', '--no-fund', '--ignore-scripts', '--fetch-retry-maxtimeout=10000'];
const NO_CONNECTION = /ENOTFOUND|ECONNREFUSED|ETIMEDOUT|EAI_AGAIN|ECONNRESET|ENOTCACHED/;

const runNpm = (...args) => run([...NPM, ...args, ...OPTIONS], { capture: true });

/** Without a connection, npm would try to reach the registry for each of a thousand packages. Its cache may be sufficient. */
const installAll = async () => {
  const { output } = await runNpm('ping');
  return /ENOTFOUND|EAI_AGAIN/.test(output) ? runNpm('ci', '--offline') : runNpm('ci');
};

/** Installs the packages unless they are complete. */
export const install = async () => {
  if (isInstalled()) return;
  const { code, output } = await during('Installing packages (a minute or two, once)…', installAll);
  // If the disk is full, npm skips files but still reports success.
  if (code === 0 && !output.includes('ENOSPC')) return;
  rmSync('node_modules/.package-lock.json', { force: true });
  if (NO_CONNECTION.test(output)) {
    fail('The npm registry cannot be reached. Check the network, or `npm config get registry`, and try again.');
  }
  failWith('The packages could not be installed:', output);
};
