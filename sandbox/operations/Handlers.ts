import type { Endpoint, ReplyOf, RequestOf } from '../../src/api/contract/endpoint';
import type { Endpoints } from '../../src/api/contract/endpoints';
import type { Call } from './Call';

type HandlerOf<E extends Endpoint> = keyof ReplyOf<E> extends never
  ? (request: RequestOf<E>, call: Call) => void
  : (request: RequestOf<E>, call: Call) => ReplyOf<E>;

type Handler<E> = E extends Endpoint ? HandlerOf<E> : never;

/** One handler for each operation of the endpoint table; a missing one is a type error. */
export type Handlers = { [S in keyof Endpoints]: { [M in keyof Endpoints[S]]: Handler<Endpoints[S][M]> } };

/** Some operations of the provider app, grouped by subject. */
export type AppHandlers = Partial<Handlers['deliveryProviderApp']>;
