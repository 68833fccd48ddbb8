import { join } from 'node:path';
import { DEMO_ACCOUNTS } from './content/accountPlans';
import { type AccountPlan, openAccount } from './content/openAccount';
import { openDesk } from './Desk';
import { openServer } from './http/openServer';
import { type Operator, operatorOf } from './operator/Operator';
import type { Clock } from './state/Platform';

export interface SandboxOptions {
  /** Any free port when left out. */
  port?: number;
  host?: string;
  /** Folder of the built web app. */
  webRoot?: string;
  /** What `/client-env.js` tells the web app. */
  clientEnv?: object;
  /** All of the platform's time comes from here, so that a test can let weeks pass. */
  clock?: Clock;
  accounts?: AccountPlan[];
  /** Orders come by themselves to the accounts above while somebody is signed in. */
  demo?: boolean;
}

export interface Sandbox {
  /** The base address for clients. */
  url: string;
  operator: Operator;
  close: () => Promise<void>;
}

const BUILT_APP = join(__dirname, '../dist/web');

const ALL_ADDRESSES: Record<string, string> = { '0.0.0.0': '127.0.0.1', '::': '[::1]' };

const urlOf = (host: string, port: number) =>
  `http://${ALL_ADDRESSES[host] ?? (host.includes(':') ? `[${host}]` : host)}:${port}`;

/** A local platform: start as many as you like, each stands alone. */
export const startSandbox = async ({
  port = 0,
  host = '127.0.0.1',
  webRoot = BUILT_APP,
  clientEnv = {},
  clock = { now: () => Date.now() },
  accounts = DEMO_ACCOUNTS,
  demo = false,
}: SandboxOptions = {}): Promise<Sandbox> => {
  const desk = openDesk(clock);
  for (const plan of accounts) openAccount(desk.platform, { ...plan, getsDemoOrders: demo });
  const server = await openServer({ desk, webRoot, clientEnv }, port, host);
  const address = server.address();
  const openPort = typeof address === 'object' && address ? address.port : port;
  return {
    url: urlOf(host, openPort),
    operator: operatorOf(desk),
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve());
        // Also those that a client keeps open, or that wait for a late answer.
        server.closeAllConnections();
      }),
  };
};
