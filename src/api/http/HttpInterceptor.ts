import type { HttpRequestTarvServer } from './HttpRequestTarvServer';

/** A response as it came from the network, before it is checked. The body is the parsed JSON, or else the text. */
export interface RawReply {
  status: number;
  headers: Headers;
  body: unknown;
}

/** Options that a caller can pass in addition to the operation's own fields. */
export interface RequestOptions {
  /** Milliseconds to wait for the whole response. */
  timeout?: number;
  /** Aborts the request, which frees its connection. */
  signal?: AbortSignal;
  /** Marks the request of feature flags, which developers can override in the response. */
  isFeatureFlagsRequest?: boolean;
}

/** Runs the rest of the chain; the last step sends the request. */
export type Next = (request: HttpRequestTarvServer) => Promise<RawReply>;

/**
 * A step between the caller and the network. It may change the request before it calls `next` and the response after,
 * call `next` again, or fail without calling it. One instance serves all requests, so it must not store anything about a
 * single one.
 */
export interface HttpInterceptor {
  intercept(request: HttpRequestTarvServer, next: Next): Promise<RawReply>;
}
