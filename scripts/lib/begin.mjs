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

/** A signal to `npm start` reaches the shell between it and us, which dies and leaves us behind. */
const endWithNpm = () => {
  const { ppid } = process;
  const look = () => process.ppid !== ppid && process.kill(process.pid, 'SIGTERM');
  if (process.env.npm_lifecycle_event) setInterval(look, 500).unref();
};

/** The first call of every command: it works from any folder, and `--help` only tells what it does. */
export const begin = (usage) => {
  const [argument] = process.argv.slice(2);
  if (argument === '--help' || argument === '-h') {
    console.log(usage);
    process.exit(0);
  }
  if (argument !== undefined) fail(`This command does not know "${argument}". ${usage}`);
  checkNode();
  endWithNpm();
  // Where it says "production", as in many containers, npm would leave tools out, and React its means for tests.
  delete process.env.NODE_ENV;
  process.chdir(fileURLToPath(new URL('../..', import.meta.url)));
};
