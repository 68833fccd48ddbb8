import { spawn } from 'node:child_process';
import { startCompanion } from './startCompanions.mjs';

const isTerminal = Boolean(process.stdout.isTTY);

/** The steps in progress, with their start times. */
const running = new Map();

const describe = (message, startedAt) => `› ${message} ${Math.round((Date.now() - startedAt) / 1000)} s`;

/** Shows the oldest step in progress on the last line, with its duration so far. */
const showProgress = () => {
  const [[message, startedAt] = []] = running;
  if (isTerminal && message) process.stdout.write(`\r\x1b[K${describe(message, startedAt)}`);
};

const aboveProgress = (print) => (line) => {
  if (isTerminal) process.stdout.write('\r\x1b[K');
  print(line);
  showProgress();
};

export const say = aboveProgress(console.log);
export const complain = aboveProgress(console.error);

/** Ends the command with an error message. */
export const fail = (message) => {
  running.clear();
  complain(`✖ ${message}`);
  process.exit(1);
};

/** Shows the progress of a long step. */
export const during = async (message, work) => {
  if (!isTerminal) say(`› ${message}`);
  const startedAt = Date.now();
  running.set(message, startedAt);
  const clock = setInterval(showProgress, 1000);
  showProgress();
  try {
    return await work();
  } finally {
    clearInterval(clock);
    running.delete(message);
    if (isTerminal) say(describe(message, startedAt));
  }
};

const waitForEnd = (child) =>
  new Promise((resolve) => {
    let output = '';
    const collect = (chunk) => {
      output += chunk;
    };
    child.stdout?.on('data', collect);
    child.stderr?.on('data', collect);
    child.on('error', (error) => resolve({ code: 1, output: error.message }));
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });

/** Runs a program. It ends with this command, because an install or build that went on would interfere with the next one. */
export const run = (command, { env, capture = false } = {}) =>
  waitForEnd(startCompanion(command, env, capture ? 'pipe' : 'inherit'));

/** Runs a program from node_modules. */
export const runTool = (name, args, options) => run([process.execPath, `node_modules/${name}`, ...args], options);

/** Runs a program that changes the system. It continues when this command ends, so that no change is left half done. */
export const runForSystem = (command, args, env) =>
  waitForEnd(spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'], env: { ...process.env, ...env } }));

/** Ends the command after a program failed, with the last lines of that program's output. */
export const failWith = (message, output, lines = 12) => {
  if (/ENOSPC|no space left/i.test(output))
    fail('There is no space left on the disk. Free about 1.5 GB and try again.');
  fail(`${message}\n${output.trim().split('\n').slice(-lines).join('\n')}`);
};
