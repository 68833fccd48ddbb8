import { join } from 'node:path';
import { DEMO_ACCOUNTS } from './content/accountPlans';
import { type AccountPlan, openAccount } from './content/openAccount';
import { openServer } from './http/openServer';
import { type Operator, operatorOf } from './operator/Operator';
import { createContext } from './SandboxContext';
import type { Clock } from './state/Platform';

export interface SandboxOptions {
  /** Any free port when left out. */
  port?: number;
  host?: string;
  /** Folder of the built web app. */
  webRoot?: string;
  /** Overrides members of the web app's environment, `/client-env.js`. */
  clientEnv?: object;
  /** The platform reads no other clock, so that a test can let weeks pass. */
  clock?: Clock;
  accounts?: AccountPlan[];
  /** New orders come by themselves for the accounts above while a client is signed in. */
  demo?: boolean;
  /** Each request to the API, and each response, takes 50 to 300 ms, as on a real network. */
  hasNetworkDelays?: boolean;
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

/** Starts a local platform. Several can run at once; they share no state. */
export const startSandbox = async ({
  port = 0,
  host = '127.0.0.1',
  webRoot = BUILT_APP,
  clientEnv = {},
  clock = { now: () => Date.now() },
  accounts = DEMO_ACCOUNTS,
  demo = false,
  hasNetworkDelays = false,
}: SandboxOptions = {}): Promise<Sandbox> => {
  const context = createContext(clock);
  for (const plan of accounts) openAccount(context.platform, { ...plan, getsDemoOrders: demo });
  const server = await openServer({ context, webRoot, clientEnv, hasNetworkDelays }, port, host);
  const address = server.address();
  const openPort = typeof address === 'object' && address ? address.port : port;
  return {
    url: urlOf(host, openPort),
    operator: operatorOf(context),
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve());
        // `close` alone would wait for keep-alive connections and for delayed responses.
        server.closeAllConnections();
      }),
  };
};
