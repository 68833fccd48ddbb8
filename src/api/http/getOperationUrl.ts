import { SUBDOMAIN } from '@/api/contract/endpoints';
import { webPage } from '@/platform/webPage';

const LOCAL_HOSTS = ['localhost', '127.0.0.1'];

const join = (start: string, end: string) => `${start.replace(/\/+$/, '')}/${end.replace(/^\/+/, '')}`;

/**
 * Returns the URL of an operation. The service has a subdomain of its own, except on localhost and on the server of the
 * web page: there it is part of the path. Throws for an invalid base URL.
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
