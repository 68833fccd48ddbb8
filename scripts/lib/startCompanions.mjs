import { spawn } from 'node:child_process';

/** Starts a program that ends with this command, however that happens. */
export const startCompanion = (command, env = {}, output = 'inherit') =>
  spawn(process.execPath, ['scripts/lib/companion.mjs', ...command], {
    stdio: ['pipe', output, output],
    detached: process.platform !== 'win32',
    env: { ...process.env, ...env },
  });

/** Runs Node.js programs beside each other until one of them or the command ends, however that happens; then all are gone. */
export const startCompanions = (programs) => {
  const companions = programs.map(({ args, env }) => startCompanion([process.execPath, ...args], env));
  const end = (code) => {
    // The first to end says how it went; the others are only told to follow.
    process.exitCode ??= code;
    for (const { stdin } of companions) stdin.destroy();
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => end(0));
  for (const companion of companions) companion.on('exit', (code) => end(code ?? 0));
};
