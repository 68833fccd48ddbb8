import { SUBDOMAIN } from '@/api/contract/endpoints';
import { webPage } from '@/platform/webPage';

const LOCAL_HOSTS = ['localhost', '127.0.0.1'];

const join = (start: string, end: string) => `${start.replace(/\/+$/, '')}/${end.replace(/^\/+/, '')}`;

/**
 * Where an operation is reached. Hosts that have no names below their own take the service into the path: this machine,
 * and the server that handed out the page. Everywhere else the service has a host of its own. A base address that is none
 * throws.
 */
export const getOperationUrl = (baseUrl: string, path: string, pageOrigin = webPage.origin) => {
  const { origin, hostname } = new URL(baseUrl);
  const isServiceInPath = LOCAL_HOSTS.includes(hostname) || origin === pageOrigin;
  return new URL(
    isServiceInPath
      ? join(join(baseUrl, `__virtual/${SUBDOMAIN}`), path)
      : join(baseUrl.replace('://', `://${SUBDOMAIN}.`), path),
  );
};
