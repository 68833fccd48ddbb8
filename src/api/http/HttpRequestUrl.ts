const LOCAL_HOSTS = ['localhost', '127.0.0.1'];

const join = (start: string, end: string) => `${start.replace(/\/+$/, '')}/${end.replace(/^\/+/, '')}`;

/** One address of a base address and a path. A base address that is none throws. */
const buildRequestUrl = (baseUrl: string, path: string) => new URL(join(baseUrl, path));

/**
 * Where a service's operation is reached. Hosts that have no names below their own take the service into the path:
 * this machine, and the server that handed out the page (`pageOrigin`). Everywhere else each service has its own host.
 */
const buildServiceUrl = (baseUrl: string, subdomain: string, path: string, pageOrigin: string | null) => {
  const { origin, hostname } = new URL(baseUrl);
  if (LOCAL_HOSTS.includes(hostname) || origin === pageOrigin)
    return buildRequestUrl(baseUrl, join(`__virtual/${subdomain}`, path));
  return buildRequestUrl(baseUrl.replace('://', `://${subdomain}.`), path);
};

export const HttpRequestUrl = { buildRequestUrl, buildServiceUrl };
