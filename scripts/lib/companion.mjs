/**
 * Runs a program for as long as the command lives that asked for it (`startCompanion`). The command holds the other end of
 * our input: it closes however the command ends, also when it is killed and can end nothing itself.
 */
import { spawn } from 'node:child_process';

const child = spawn(process.execPath, process.argv.slice(2), { stdio: ['ignore', 'inherit', 'inherit'] });

const end = () => {
  try {
    // We lead a group of our own, so that the program's helpers end with it.
    process.kill(-process.pid, 'SIGTERM');
  } catch {
    child.kill();
  }
};
// Ctrl-C reaches the command, which then ends; and our own signal must not end us before the program has ended.
for (const signal of ['SIGINT', 'SIGHUP', 'SIGTERM']) process.on(signal, () => {});
process.stdin.resume().on('close', end);
child.on('exit', (code) => process.exit(code ?? 1));
