import { ApiCode } from '@/api/contract/codes';
import type { HttpInterceptor, Next } from '../http/HttpInterceptor';
import type { HttpRequestTarvServer } from '../http/HttpRequestTarvServer';
import { HttpResponseUtilsTarvServer } from '../http/replies/HttpResponseUtilsTarvServer';

/** Reports every reply that says that the session's access token is not accepted. */
export class UnauthorizedResponseInterceptor implements HttpInterceptor {
  constructor(private readonly onNotAuthorizedRequest: () => void) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const reply = await next(request);
    const isRefused =
      HttpResponseUtilsTarvServer.isTarvServerResponse(reply) && reply.body.code === ApiCode.NOT_AUTHORIZED;
    if (isRefused && request.meta.auth.enabled) this.onNotAuthorizedRequest();
    return reply;
  }
}
