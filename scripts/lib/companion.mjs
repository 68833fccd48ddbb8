/**
 * Runs a program for as long as the command lives that asked for it (`startCompanion`). The command holds the other end of
 * our input: it closes however the command ends, also when it is killed and can end nothing itself.
 */
import { spawn } from 'node:child_process';

const [command, ...args] = process.argv.slice(2);
const child = spawn(command, args, { stdio: ['ignore', 'inherit', 'inherit'] });

const send = (signal) => {
  try {
    // We lead a group of our own, so that the program's helpers end with it.
    process.kill(-process.pid, signal);
  } catch {
    child.kill(signal);
  }
};
const end = () => {
  send('SIGTERM');
  // In the middle of an install, npm would go on for a minute.
  setTimeout(send, 2000, 'SIGKILL');
};
// Ctrl-C reaches the command, which then ends; and our own signal must not end us before the program has ended.
for (const signal of ['SIGINT', 'SIGHUP', 'SIGTERM']) process.on(signal, () => {});
process.stdin.resume().on('close', end);
child.on('error', ({ message }) => {
  console.error(message);
  process.exit(1);
});
child.on('exit', (code) => process.exit(code ?? 1));
