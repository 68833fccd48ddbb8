/*
 * Starts a demo sandbox as a process of its own, set up by environment variables. Once the server
 * listens, it prints the addresses and the demo logins, and then waits for a signal to close.
 */
import { networkInterfaces } from 'node:os';
import { DEMO_ACCOUNTS } from './content/accountPlans';
import { startSandbox } from './startSandbox';

const fail = (error: unknown) => {
  console.error(`The sandbox could not start: ${error instanceof Error ? error.message : error}`);
  process.exit(1);
};

/** Where other devices on the network find a sandbox that listens to them. */
const describeWaysIn = (url: string, host = '') => {
  // These two hosts mean all network interfaces; for any other host no further addresses are
  // listed.
  const isOpen = ['0.0.0.0', '::'].includes(host);
  const addresses = isOpen ? Object.values(networkInterfaces()).flatMap((all = []) => all) : [];
  const outer = addresses.filter(({ family, internal }) => family === 'IPv4' && !internal);
  return outer.map(({ address }) => `Other devices:   http://${address}:${new URL(url).port}\n`).join('');
};

const describe = (url: string, appUrl = url, host?: string) => {
  const logins = DEMO_ACCOUNTS.map(({ username, kitchens, groupName }) => {
    const place = groupName ? `${groupName}, ${kitchens.length} kitchens` : kitchens[0].name;
    // A demo account's password equals its user name, so one value fills both columns.
    return `  ${username.padEnd(12)} ${username.padEnd(12)} ${place}`;
  });
  return `
The app:         ${appUrl}
Its platform:    ${url}/sandbox
${describeWaysIn(url, host)}
  user name    password
${logins.join('\n')}

Ctrl-C ends it.
`;
};

const main = async () => {
  const { PORT = '8080', HOST: host, APP_URL } = process.env;
  // fail ends the process and never returns, so the lines below can rely on a running sandbox.
  const sandbox = await startSandbox({ port: Number(PORT), host, demo: true }).catch(fail);
  process.stdout.write(describe(sandbox.url, APP_URL, host));
  for (const signal of ['SIGINT', 'SIGTERM'] as const) {
    process.once(signal, () => sandbox.close().then(() => process.exit(0)));
  }
};

main();
