import type { Endpoint } from '../../src/api/contract/endpoint';
import { endpoints, SUBDOMAIN } from '../../src/api/contract/endpoints';
import { allHandlers } from '../operations/allHandlers';
import type { Call } from '../operations/Call';

export interface OperationRoute {
  name: string;
  endpoint: Endpoint;
  /** Expects fields that were validated against the endpoint's request schema. */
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

/** Operations are reachable at their plain path, and at the path that contains their subdomain. */
export const findOperation = (path: string) =>
  routes.get(path.startsWith(VIRTUAL) ? path.slice(VIRTUAL.length - 1) : path);
