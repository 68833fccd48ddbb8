import type { HttpRequestTarvServer } from './HttpRequestTarvServer';
import type { RawReply } from './RawReply';

/** Runs the rest of the chain; the last step sends the request. */
export type Next = (request: HttpRequestTarvServer) => Promise<RawReply>;

/**
 * A step between the caller and the network. It may change the request before it calls `next` and the reply after,
 * call `next` again, or fail without calling it. One instance serves all requests, so it keeps nothing of any.
 */
export interface HttpInterceptor {
  intercept(request: HttpRequestTarvServer, next: Next): Promise<RawReply>;
}
