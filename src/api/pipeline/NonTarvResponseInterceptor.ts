import { NonTarvResponseError } from '../http/errors/replyErrors';
import type { HttpInterceptor, Next } from '../http/HttpInterceptor';
import type { HttpRequestTarvServer } from '../http/HttpRequestTarvServer';
import { HttpResponseUtilsTarvServer } from '../http/replies/HttpResponseUtilsTarvServer';

/** Refuses a success that is not the platform's, such as the sign-in page of a public network. */
export class NonTarvResponseInterceptor implements HttpInterceptor {
  async intercept(request: HttpRequestTarvServer, next: Next) {
    const reply = await next(request);
    if (reply.status >= 400 || HttpResponseUtilsTarvServer.isTarvServerResponse(reply)) return reply;
    throw new NonTarvResponseError(request.url.href, reply.status, reply.headers.get('content-type'), reply.body);
  }
}
