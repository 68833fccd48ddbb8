import { createServer } from 'node:net';
import { fail } from './terminal.mjs';

/** Reads the port from the environment variable `PORT`. */
export const readPort = () => {
  const { PORT = '8080' } = process.env;
  if (!/^\d{1,5}$/.test(PORT) || Number(PORT) > 65_535) fail(`PORT must be a number up to 65535, not "${PORT}".`);
  return Number(PORT);
};

/** Fails before the long steps if the port can't be used. */
export const requireFreePort = (port) =>
  new Promise((resolve) => {
    const probe = createServer();
    probe.once('error', ({ code }) => {
      const reason = code === 'EADDRINUSE' ? 'is in use' : `cannot be used (${code})`;
      fail(`Port ${port} ${reason}. End the program that uses it, or choose another one, such as PORT=${port + 10}.`);
    });
    probe.listen(port, '127.0.0.1', () => probe.close(resolve));
  });
