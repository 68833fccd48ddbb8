import { isIP } from 'node:net';
import type { Request } from './Request';

const hostName = (host: string) => host.replace(/:\d+$/, '').replace(/^\[(.*)\]$/, '$1');

/** Protects from DNS rebinding: other sites can't point an IP address or a name without a domain at this machine. */
const isLocalName = (name: string) => isIP(name) > 0 || /^[\w-]+(\.localhost)?$/.test(name);

/** True for pages of the sandbox, and for tools such as curl, which send no `Origin` header. */
export const comesFromSameOrigin = ({ headers }: Request) => {
  const { host = '', origin, 'sec-fetch-site': site = 'none' } = headers;
  const isOwnOrigin = origin === undefined || origin === `http://${host}` || origin === `https://${host}`;
  return isOwnOrigin && ['same-origin', 'none'].includes(String(site));
};

/** As above, but for local host names only: other websites open in a developer's browser must not control the sandbox. */
export const comesFromOwnPage = (request: Request) =>
  isLocalName(hostName(request.headers.host ?? '')) && comesFromSameOrigin(request);
