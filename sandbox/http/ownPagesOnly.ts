import { isIP } from 'node:net';
import type { Request } from './Request';

const hostName = (host: string) => host.replace(/:\d+$/, '').replace(/^\[(.*)\]$/, '$1');

/** Addresses that no other site can have pointed at this machine: plain IPs, and names without a domain. */
const isLocalName = (name: string) => isIP(name) > 0 || /^[\w-]+(\.localhost)?$/.test(name);

/** True for pages of this very address and for tools; the browser marks the requests of other pages with their origin. */
export const comesFromSameOrigin = ({ headers }: Request) => {
  const { host = '', origin, 'sec-fetch-site': site = 'none' } = headers;
  const isOwnOrigin = origin === undefined || origin === `http://${host}` || origin === `https://${host}`;
  return isOwnOrigin && ['same-origin', 'none'].includes(String(site));
};

/** True for the operator's own page and for tools. The sandbox stands on a developer's machine beside other web pages. */
export const comesFromOwnPage = (request: Request) =>
  isLocalName(hostName(request.headers.host ?? '')) && comesFromSameOrigin(request);
