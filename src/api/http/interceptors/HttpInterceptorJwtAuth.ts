import type { RawReply } from '@/api/http/HttpInterceptor';
import type { HttpInterceptor, Next } from '../HttpInterceptor';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';
import { endsWithin, waitForNewAccessToken } from '../renewAccessToken';
import { HttpResponseUtilsTarvServer } from '../replies/HttpResponseUtilsTarvServer';

interface AccessTokens {
  /** The current token, if there is one. */
  getAuthToken(): string | undefined;
  /** True when the session currently has no access token and is fetching a new one. */
  isRenewingSession(): boolean;
  /** Resolves to a new token, or to an empty text when the session has ended. */
  updateAuthToken(): Promise<string>;
}

/** In seconds before the token expires. */
interface RenewalTimes {
  /** From then on, a request waits for a new token. */
  accessTokenBlockingTimeoutBeforeExpiryInSeconds: number;
  /** From then on, a new token is fetched in parallel with the request. */
  accessTokenRefreshTimeoutBeforeExpiryInSeconds: number;
}

const isTokenExpired = (reply: RawReply) =>
  HttpResponseUtilsTarvServer.isTarvServerResponse(reply) && HttpResponseUtilsTarvServer.isJwtTokenExpiredError(reply);

/**
 * Adds the access token to requests, and renews it before it expires. A request that was rejected because of an expired
 * token is sent once more.
 */
export class HttpInterceptorJwtAuth implements HttpInterceptor {
  /** A new token that already seems to expire, because the device's clock is wrong. It is used until the platform rejects it. */
  private tokenWithWrongExpiry?: string;

  constructor(
    private readonly tokens: AccessTokens,
    private readonly times: RenewalTimes,
  ) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    if (request.operation.auth !== 'jwt') return next(request);
    const token = this.tokens.isRenewingSession() ? await this.renew() : this.tokens.getAuthToken();
    this.authorize(request, token && (await this.getLastingToken(token)));

    const reply = await next(request);
    if (!isTokenExpired(reply)) return reply;
    // The session may have dropped its token by now, so the token has to come from a renewal.
    if (token) this.authorize(request, await this.renew());
    return next(request);
  }

  /** Returns the token, or a new one if it is about to expire. */
  private async getLastingToken(token: string) {
    if (token === this.tokenWithWrongExpiry) return token;
    if (endsWithin(token, this.times.accessTokenBlockingTimeoutBeforeExpiryInSeconds)) return this.renew();
    // The session handles a failed renewal, and this request doesn't need the new token.
    if (this.needsRenewal(token)) this.renew().catch(() => {});
    return token;
  }

  private async renew() {
    const token = await waitForNewAccessToken(() => this.tokens.updateAuthToken());
    if (this.needsRenewal(token)) this.tokenWithWrongExpiry = token;
    return token;
  }

  private needsRenewal(token: string) {
    return endsWithin(token, this.times.accessTokenRefreshTimeoutBeforeExpiryInSeconds);
  }

  /** When nobody is signed in, there is no token, and the request is sent as it is. */
  private authorize(request: HttpRequestTarvServer, token: string | undefined) {
    if (token) request.appendHeaders({ Authorization: `Bearer ${token}` });
  }
}
