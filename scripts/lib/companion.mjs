/**
 * Runs a program until the command ends that started it with `startCompanion`. The command holds the other end of this
 * process's standard input, which closes even if the command is killed and can't clean up.
 */
import { spawn } from 'node:child_process';

const [command, ...args] = process.argv.slice(2);
const child = spawn(command, args, { stdio: ['ignore', 'inherit', 'inherit'] });

const send = (signal) => {
  try {
    // This process leads its own process group, so the program's child processes end as well.
    process.kill(-process.pid, signal);
  } catch {
    child.kill(signal);
  }
};
const end = () => {
  send('SIGTERM');
  // During an install, npm would ignore SIGTERM for a minute.
  setTimeout(send, 2000, 'SIGKILL');
};
// Signals must not end this process before the program. After Ctrl-C, the command ends and closes the standard input.
for (const signal of ['SIGINT', 'SIGHUP', 'SIGTERM']) process.on(signal, () => {});
process.stdin.resume().on('close', end);
child.on('error', ({ message }) => {
  console.error(message);
  process.exit(1);
});
child.on('exit', (code) => process.exit(code ?? 1));
