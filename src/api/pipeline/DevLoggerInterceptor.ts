/*
 * Prints a request and its reply together once the reply is there, so a request that fails further
 * down the chain prints nothing.
 */
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import type { HttpInterceptor, Next } from '../http/HttpInterceptor';
import type { HttpRequestTarvServer } from '../http/HttpRequestTarvServer';

/** Shows each request and its reply in the developer's console. */
export class DevLoggerInterceptor implements HttpInterceptor {
  async intercept(request: HttpRequestTarvServer, next: Next) {
    const reply = await next(request);
    const { http_method: method, url, body } = request;
    // No await may stand inside the group, or the lines of parallel requests would mix.
    console.groupCollapsed(`${method} ${url.pathname}`);
    for (const part of [url.search, body, reply.body]) console.info(maskSecrets(part));
    console.groupEnd();
    return reply;
  }
}
