import type { Endpoint } from '../../src/api/contract/endpoint';
import { endpoints, SUBDOMAIN } from '../../src/api/contract/endpoints';
import { allHandlers } from '../operations/allHandlers';
import type { Call } from '../operations/Call';

export interface OperationRoute {
  name: string;
  endpoint: Endpoint;
  /** To be called with fields that fit the endpoint's request. */
  handle(request: object, call: Call): unknown;
}

type Table<T> = Record<string, Record<string, T>>;

const endpointTable: Table<Endpoint> = endpoints;
const handlerTable: Table<OperationRoute['handle']> = allHandlers;

const routes = new Map<string, OperationRoute>(
  Object.entries(endpointTable).flatMap(([service, operations]) =>
    Object.entries(operations).flatMap(([name, endpoint]) => {
      const handle = handlerTable[service]?.[name];
      return handle ? [[endpoint.path, { name, endpoint, handle }] as const] : [];
    }),
  ),
);

const VIRTUAL = `/__virtual/${SUBDOMAIN}/`;

/** Operations answer under their plain path and under the virtual form of their subdomain. */
export const findOperation = (path: string) =>
  routes.get(path.startsWith(VIRTUAL) ? path.slice(VIRTUAL.length - 1) : path);
