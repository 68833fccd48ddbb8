import { ApiCode } from '@/api/contract/codes';
import type { HttpInterceptor, Next } from '../http/HttpInterceptor';
import type { HttpRequestTarvServer } from '../http/HttpRequestTarvServer';
import type { RawReply } from '../http/RawReply';
import { HttpResponseUtilsTarvServer } from '../http/replies/HttpResponseUtilsTarvServer';
import type { DataStore } from './DataStore';

const isRefused = (reply: RawReply) =>
  HttpResponseUtilsTarvServer.isTarvServerResponse(reply) && reply.body.code === ApiCode.NOT_AUTHORIZED;

/** Lets the session look after itself whenever the platform does not accept its access token. */
export class UnauthorizedResponseInterceptor implements HttpInterceptor {
  constructor(private readonly session: Pick<DataStore, 'getAuthToken' | 'validateRefreshToken'>) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const reply = await next(request);
    const isAuthorized = request.operation.auth === 'jwt';
    if (isAuthorized && isRefused(reply) && this.carriesPresentToken(request)) this.session.validateRefreshToken();
    return reply;
  }

  /** A late answer to a token that has been replaced, or to a session that is over, says nothing of the present one. */
  private carriesPresentToken({ headers }: HttpRequestTarvServer) {
    const token = this.session.getAuthToken();
    return headers.get('Authorization') === (token ? `Bearer ${token}` : null);
  }
}
