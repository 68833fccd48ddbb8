import { spawn } from 'node:child_process';

/** Starts a program that ends together with this command, even if this is killed. */
export const startCompanion = (command, env = {}, output = 'inherit') =>
  spawn(process.execPath, ['scripts/lib/companion.mjs', ...command], {
    stdio: ['pipe', output, output],
    detached: process.platform !== 'win32',
    env: { ...process.env, ...env },
  });

/** Runs Node.js programs in parallel. When one of them ends, or this command, all of them end. */
export const startCompanions = (programs) => {
  const companions = programs.map(({ args, env }) => startCompanion([process.execPath, ...args], env));
  const end = (code) => {
    // The exit code of the first program that ends counts.
    process.exitCode ??= code;
    for (const { stdin } of companions) stdin.destroy();
  };
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => end(0));
  for (const companion of companions) companion.on('exit', (code) => end(code ?? 0));
};
