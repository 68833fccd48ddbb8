import type { RawReply } from '@/api/http/HttpInterceptor';
import type { HttpInterceptor, Next } from '../HttpInterceptor';
import type { HttpRequestTarvServer } from '../HttpRequestTarvServer';
import { endsWithin, waitForNewAccessToken } from '../renewAccessToken';
import { HttpResponseUtilsTarvServer } from '../replies/HttpResponseUtilsTarvServer';

interface AccessTokens {
  /** The present one, if there is any. */
  getAuthToken(): string | undefined;
  /** Somebody is signed in, but the session has lost its token and gets itself another one. */
  isRenewingSession(): boolean;
  /** A new one; an empty text when the session is over. */
  updateAuthToken(): Promise<string>;
}

/** Seconds before the token's end. */
interface RenewalTimes {
  /** From here on a request waits for the new token. */
  accessTokenBlockingTimeoutBeforeExpiryInSeconds: number;
  /** From here on the new token is fetched beside the request. */
  accessTokenRefreshTimeoutBeforeExpiryInSeconds: number;
}

const saysTokenExpired = (reply: RawReply) =>
  HttpResponseUtilsTarvServer.isTarvServerResponse(reply) && HttpResponseUtilsTarvServer.isJwtTokenExpiredError(reply);

/** Sends the access token along and keeps it fresh. A request that was refused for an expired token is sent once more. */
export class HttpInterceptorJwtAuth implements HttpInterceptor {
  /** It was new, and about to end: the clock is wrong. The platform itself has to say when it ends. */
  private undatedToken?: string;

  constructor(
    private readonly tokens: AccessTokens,
    private readonly times: RenewalTimes,
  ) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    if (request.operation.auth !== 'jwt') return next(request);
    const token = this.tokens.isRenewingSession() ? await this.renew() : this.tokens.getAuthToken();
    this.authorize(request, token && (await this.getLastingToken(token)));

    const reply = await next(request);
    if (!saysTokenExpired(reply)) return reply;
    // The session may have dropped its token by now, so that only a renewal can tell the one to send.
    if (token) this.authorize(request, await this.renew());
    return next(request);
  }

  /** The token itself, or the one that takes its place when it ends too soon to be sent. */
  private async getLastingToken(token: string) {
    if (token === this.undatedToken) return token;
    if (endsWithin(token, this.times.accessTokenBlockingTimeoutBeforeExpiryInSeconds)) return this.renew();
    // The session notes a failure, and this request does not depend on it.
    if (this.needsRenewal(token)) this.renew().catch(() => {});
    return token;
  }

  private async renew() {
    const token = await waitForNewAccessToken(() => this.tokens.updateAuthToken());
    if (this.needsRenewal(token)) this.undatedToken = token;
    return token;
  }

  private needsRenewal(token: string) {
    return endsWithin(token, this.times.accessTokenRefreshTimeoutBeforeExpiryInSeconds);
  }

  /** Without a token, because nobody is signed in, the request goes as it is. */
  private authorize(request: HttpRequestTarvServer, token: string | undefined) {
    if (token) request.appendHeaders({ Authorization: `Bearer ${token}` });
  }
}
