import { type Fields, type Infer, type RecordSchema, record, type Schema } from './schema';

/** One operation of the platform: the client makes its method from it, the sandbox its route. */
export interface Endpoint<Rq extends RecordSchema = RecordSchema, Rp extends Schema = Schema> {
  path: string;
  /** A GET carries its fields in the query, a POST in a JSON body. */
  method: 'GET' | 'POST';
  /** With `jwt` the access token goes along while the client holds one. */
  auth: 'jwt' | 'none';
  /** The request names the profile's city in the header X-Shard-Key. */
  isSharded?: boolean;
  /** No new order comes in without its reply, so that the client asks again beside a request that takes long. */
  isUrgent?: boolean;
  /** No order needs it, so that the client sends only a few of its kind at a time. */
  canWait?: boolean;
  request: Rq;
  reply: Rp;
}

export type RequestOf<E extends Endpoint> = Infer<E['request']>;
export type ReplyOf<E extends Endpoint> = Infer<E['reply']>;

/** Reply of the operations that have nothing to tell. */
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

/** Operations that need none. */
export const open = { get: endpointMaker('GET', 'none'), post: endpointMaker('POST', 'none') };

export const urgent = <E extends Endpoint>(endpoint: E) => ({ ...endpoint, isUrgent: true });

type Service = Record<string, Endpoint>;

export const canWait = <S extends Service>(service: S) =>
  Object.fromEntries(Object.entries(service).map(([name, endpoint]) => [name, { ...endpoint, canWait: true }])) as S;
