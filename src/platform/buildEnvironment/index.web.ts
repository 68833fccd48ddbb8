import type { BuildEnvironment } from './contract';

declare global {
  var clientEnv: BuildEnvironment | undefined;
}

const { protocol, host } = globalThis.location;

// The page loads /client-env.js before the app. If that sets no address for the API, requests go to the page's own host.
export const buildEnvironment: BuildEnvironment = {
  API_URL_SCHEME: protocol.replace(':', ''),
  API_URL_SUFFIX: host,
  ...globalThis.clientEnv,
};
