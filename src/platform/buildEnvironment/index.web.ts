import type { BuildEnvironment } from './contract';

declare global {
  var clientEnv: BuildEnvironment | undefined;
}

const { protocol, host } = globalThis.location;

// The page loads /client-env.js before the app. Without an address of its own there, the platform is where the page is.
export const buildEnvironment: BuildEnvironment = {
  API_URL_SCHEME: protocol.replace(':', ''),
  API_URL_SUFFIX: host,
  ...globalThis.clientEnv,
};
