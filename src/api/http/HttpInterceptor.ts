import type { HttpRequestTarvServer } from './HttpRequestTarvServer';

/** A reply as it came from the network, not checked yet. The body is the parsed value of a JSON reply, else its text. */
export interface RawReply {
  status: number;
  headers: Headers;
  body: unknown;
}

/** What a caller may ask for beside the operation's own fields. */
export interface RequestOptions {
  /** Milliseconds to wait for the whole reply. */
  timeout?: number;
  /** Aborts the request, which frees its connection. */
  signal?: AbortSignal;
  /** Marks the query of feature flags, over whose reply developers may lay values of their own. */
  isFeatureFlagsRequest?: boolean;
}

/** Runs the rest of the chain; the last step sends the request. */
export type Next = (request: HttpRequestTarvServer) => Promise<RawReply>;

/**
 * A step between the caller and the network. It may change the request before it calls `next` and the reply after,
 * call `next` again, or fail without calling it. One instance serves all requests, so it keeps nothing of any.
 */
export interface HttpInterceptor {
  intercept(request: HttpRequestTarvServer, next: Next): Promise<RawReply>;
}
