import { type Fields, type Infer, type RecordSchema, record, type Schema } from './schema';

/** Describes an operation of the platform. The client creates its method from this, and the sandbox its route. */
export interface Endpoint<Rq extends RecordSchema = RecordSchema, Rp extends Schema = Schema> {
  path: string;
  /** A GET carries its fields in the query, a POST in a JSON body. */
  method: 'GET' | 'POST';
  /** With `jwt`, the request has the access token, if the client has one. */
  auth: 'jwt' | 'none';
  /** The request has the id of the profile's city in the header X-Shard-Key. */
  isSharded?: boolean;
  /** New orders depend on the response, so the client repeats the request in parallel when it takes long. */
  isUrgent?: boolean;
  /** No order needs the response, so the client sends only a few of these requests at a time. */
  canWait?: boolean;
  request: Rq;
  reply: Rp;
}

export type RequestOf<E extends Endpoint> = Infer<E['request']>;
export type ReplyOf<E extends Endpoint> = Infer<E['reply']>;

/** The response of operations that return no data. */
export const nothing = record({});

const endpointMaker =
  <M extends 'GET' | 'POST', A extends 'jwt' | 'none'>(method: M, auth: A) =>
  <const F extends Fields, Rp extends Schema = typeof nothing>(path: string, fields: F, reply?: Rp) => ({
    path,
    method,
    auth,
    request: record(fields),
    reply: (reply ?? nothing) as Rp,
  });

/** Operations that need a signed-in account. */
export const jwt = { get: endpointMaker('GET', 'jwt'), post: endpointMaker('POST', 'jwt') };

/** Operations that don't need a signed-in account. */
export const open = { get: endpointMaker('GET', 'none'), post: endpointMaker('POST', 'none') };

export const urgent = <E extends Endpoint>(endpoint: E) => ({ ...endpoint, isUrgent: true });

type Service = Record<string, Endpoint>;

export const canWait = <S extends Service>(service: S) =>
  Object.fromEntries(Object.entries(service).map(([name, endpoint]) => [name, { ...endpoint, canWait: true }])) as S;
