import type { Endpoint, ReplyOf, RequestOf } from '@/api/contract/endpoint';
import type { RequestOptions } from '../http/RequestOptions';

type HasNoFields<E extends Endpoint> = keyof RequestOf<E> extends never ? true : false;
type HasOptionalFieldsOnly<E extends Endpoint> = Partial<RequestOf<E>> extends RequestOf<E> ? true : false;

/** A GET without fields takes the options alone; every other operation takes its fields, then the options. */
export type OperationArguments<E extends Endpoint> = [E['method'], HasNoFields<E>] extends ['GET', true]
  ? [options?: RequestOptions]
  : HasOptionalFieldsOnly<E> extends true
    ? [fields?: RequestOf<E>, options?: RequestOptions]
    : [fields: RequestOf<E>, options?: RequestOptions];

export type Operation<E extends Endpoint> = (...args: OperationArguments<E>) => Promise<ReplyOf<E>>;

/** One service of the platform, with a method for each of its operations. */
export type ServiceClient<S extends Record<string, Endpoint>> = { readonly [Name in keyof S]: Operation<S[Name]> };
