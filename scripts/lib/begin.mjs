import { fileURLToPath } from 'node:url';
import { fail } from './terminal.mjs';

const OLDEST_NODE = [20, 19, 4];

const checkNode = () => {
  const version = process.versions.node.split('.').map(Number);
  const difference = OLDEST_NODE.map((part, index) => version[index] - part).find((part) => part !== 0) ?? 0;
  if (difference >= 0) return;
  const wanted = OLDEST_NODE.join('.');
  fail(`Node.js ${process.versions.node} is too old. Install ${wanted} or newer from https://nodejs.org.`);
};

/** npm passes signals only to the shell that it starts, which doesn't pass them on. So this process ends when its parent has. */
const endWithNpm = () => {
  const { ppid } = process;
  const checkParent = () => process.ppid !== ppid && process.kill(process.pid, 'SIGTERM');
  if (process.env.npm_lifecycle_event) setInterval(checkParent, 500).unref();
};

/** The first call of every command. Handles `--help`, checks the version of Node.js and switches to the project's folder. */
export const begin = (usage) => {
  const [argument] = process.argv.slice(2);
  if (argument === '--help' || argument === '-h') {
    console.log(usage);
    process.exit(0);
  }
  if (argument !== undefined) fail(`Unknown argument "${argument}". ${usage}`);
  checkNode();
  endWithNpm();
  // Many containers set it to "production". Then npm would skip the development tools, and React its functions for tests.
  delete process.env.NODE_ENV;
  process.chdir(fileURLToPath(new URL('../..', import.meta.url)));
};
