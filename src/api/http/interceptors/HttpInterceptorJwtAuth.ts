import { decodeJwtPayload } from '@/foundation/jwt/decodeJwtPayload';
import type { HttpInterceptor, Next } from '../HttpInterceptor';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';
import type { RawReply } from '../RawReply';
import { waitForNewAccessToken, willAccessTokenExpireSoon } from '../renewAccessToken';
import { HttpResponseUtilsTarvServer } from '../replies/HttpResponseUtilsTarvServer';
import type { AuthUpdateConfig, JwtAuthStrategy } from '../Strategies';

const carriesToken = ({ auth }: HttpRequestTarvServer['meta']) =>
  auth.enabled && (auth.strategy === 'JWT' || auth.strategy === 'MULTI');

const saysTokenExpired = (reply: RawReply) =>
  HttpResponseUtilsTarvServer.isTarvServerResponse(reply) && HttpResponseUtilsTarvServer.isJwtTokenExpiredError(reply);

/** The token itself, or the one that takes its place when it ends too soon to be sent. */
const getLastingToken = async (token: string, config: AuthUpdateConfig) => {
  const payload = decodeJwtPayload(token);
  if (!payload) {
    config.authTokenParseDidThrow?.(token);
    return token;
  }
  if (willAccessTokenExpireSoon(payload, config.accessTokenBlockingTimeoutBeforeExpiryInSeconds ?? 10))
    return waitForNewAccessToken(config.updateAuthToken);
  if (willAccessTokenExpireSoon(payload, config.accessTokenRefreshTimeoutBeforeExpiryInSeconds ?? 300))
    // The session notes a failure, and this request does not depend on it.
    waitForNewAccessToken(config.updateAuthToken).catch(() => {});
  return token;
};

/** Sends the access token along and keeps it fresh. A request that was refused for an expired token is sent once more. */
export class HttpInterceptorJwtAuth implements HttpInterceptor {
  constructor(private readonly strategy: JwtAuthStrategy) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    if (!carriesToken(request.meta)) return next(request);
    const token = this.strategy.getAuthToken();
    const config = this.strategy.getExtraConfig?.();
    this.authorize(request, token && config ? await getLastingToken(token, config) : token);

    const reply = await next(request);
    if (!saysTokenExpired(reply)) return reply;
    // The session may have dropped its token by now, so that only a renewal can tell the one to send.
    if (token && config) this.authorize(request, await waitForNewAccessToken(config.updateAuthToken));
    return next(request);
  }

  /** Without a token, because nobody is signed in, the request goes as it is. */
  private authorize(request: HttpRequestTarvServer, token: string | undefined) {
    if (token) request.appendHeaders({ Authorization: `Bearer ${token}` });
  }
}
