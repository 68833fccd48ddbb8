import { spawn } from 'node:child_process';
import { startCompanion } from './startCompanions.mjs';

const isTerminal = Boolean(process.stdout.isTTY);

/** The long steps under way, each with the time of its beginning. */
const running = new Map();

const describe = (message, startedAt) => `› ${message} ${Math.round((Date.now() - startedAt) / 1000)} s`;

/** Shows the oldest of them on the last line, with the time that it has taken so far. */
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

/** Ends with one clear line that says what to do. */
export const fail = (message) => {
  running.clear();
  complain(`✖ ${message}`);
  process.exit(1);
};

/** Does something that takes long, and shows that it goes on. */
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

/** Runs a program to its end, or to that of this command: an install or a build that went on would spoil the next one. */
export const run = (command, { env, capture = false } = {}) =>
  waitForEnd(startCompanion(command, env, capture ? 'pipe' : 'inherit'));

/** A program that the project brings along. */
export const runTool = (name, args, options) => run([process.execPath, `node_modules/${name}`, ...args], options);

/** Changes the system. That goes on without this command, since half a change would be worse. */
export const runForSystem = (command, args, env) =>
  waitForEnd(spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'], env: { ...process.env, ...env } }));

/** Ends a step whose program failed, with the last of what that program said. */
export const failWith = (message, output, lines = 12) => {
  if (/ENOSPC|no space left/i.test(output))
    fail('There is no space left on the disk. Free about 1.5 GB and try again.');
  fail(`${message}\n${output.trim().split('\n').slice(-lines).join('\n')}`);
};
