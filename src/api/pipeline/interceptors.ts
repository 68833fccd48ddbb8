import { ApiCode } from '@/api/contract/codes';
import { NonTarvResponseError } from '@/api/http/errors/replyErrors';
import { HttpRequestAbortError } from '@/api/http/errors/transportErrors';
import type { HttpInterceptor, Next, RawReply } from '@/api/http/HttpInterceptor';
import type { HttpRequestTarvServer } from '@/api/http/HttpRequestTarvServer';
import { HttpInterceptorJwtAuth } from '@/api/http/interceptors/HttpInterceptorJwtAuth';
import { HttpResponseUtilsTarvServer } from '@/api/http/replies/HttpResponseUtilsTarvServer';
import { DevConfig, guardIsE2E } from '@/config';
import { isRecord } from '@/foundation/collections/guards';
import { logger } from '@/foundation/logger';
import { FileLoggerInterceptor } from '@/foundation/logger/FileLoggerInterceptor';
import { maskSecrets } from '@/foundation/masking/maskSecrets';
import { readLaunchArguments } from '@/platform/launchArguments';
import { type DeveloperSettingsState, HOST } from '@/services/developerSettings/types';
import type { AppInitRecord } from './AppInitRecord';
import type { DataStore } from './DataStore';

/** Tells the platform by a header which city the request is about. */
class HttpInterceptorHeaderSharding implements HttpInterceptor {
  constructor(private readonly getShardKey: () => number) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const key = this.getShardKey();
    if (request.operation.isSharded && key) request.appendHeaders({ 'X-Shard-Key': String(key) });
    return next(request);
  }
}

/** Adds what goes with every request. */
class HttpInterceptorStandardRequest implements HttpInterceptor {
  constructor(private readonly getStandardRequestParams: () => object) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    request.appendQueryParams(this.getStandardRequestParams());
    return next(request);
  }
}

/** The chosen address lends its host and port only. */
const replaceHost = (baseUrl: string, chosenUrl: string) => {
  const url = new URL(baseUrl);
  const { hostname, port } = new URL(chosenUrl);
  url.hostname = hostname;
  url.port = port;
  return url.href;
};

/** Lets developers point one device at another platform. */
export class BaseUrlInterceptor implements HttpInterceptor {
  constructor(private readonly app: Pick<AppInitRecord, 'appConfig' | 'appDeveloperSettings'>) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const settings = this.app.appDeveloperSettings.getStateInUse();
    if (settings.isEnabled) request.moveTo(replaceHost(request.baseUrl, this.getChosenUrl(settings)));
    return next(request);
  }

  private getChosenUrl({ host, customBaseUrl }: DeveloperSettingsState) {
    const { live, prelive } = this.app.appConfig.environmentBaseUrl;
    if (host === HOST.custom) return customBaseUrl;
    return host === HOST.prelive ? prelive : live;
  }
}

/** Shows each request and its reply in the developer's console. */
class DevLoggerInterceptor implements HttpInterceptor {
  async intercept(request: HttpRequestTarvServer, next: Next) {
    const reply = await next(request);
    const { http_method: method, url, body } = request;
    console.groupCollapsed(`${method} ${url.pathname}`);
    for (const part of [url.search, body, reply.body]) console.info(maskSecrets(part));
    console.groupEnd();
    return reply;
  }
}

/** Where an operation has a parameter of its own under a standard name, the operation's own is sent alone. */
export class DuplicateQueryInterceptor implements HttpInterceptor {
  constructor(private readonly standardNames: string[]) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const query = request.url.searchParams;
    for (const name of this.standardNames) {
      const [first, ...others] = query.getAll(name);
      if (first !== undefined && others.length > 0) query.set(name, first);
    }
    return next(request);
  }
}

/** The feature flags that an end-to-end test starts the app with; none in any other build. */
export const getLaunchFlags = (): object => {
  const written = guardIsE2E() ? readLaunchArguments().featureFlags : undefined;
  try {
    const flags: unknown = JSON.parse(written ?? '{}');
    return isRecord(flags) ? flags : {};
  } catch {
    return {};
  }
};

const hasParameters = (data: unknown): data is { parameters: object } =>
  typeof data === 'object' && data !== null && 'parameters' in data && typeof data.parameters === 'object';

/** Lays the developer's flags, and over them those of an end-to-end test, over what the platform sends. */
class FeatureFlagsInterceptor implements HttpInterceptor {
  constructor(private readonly developerSettings: AppInitRecord['appDeveloperSettings']) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const reply = await next(request);
    if (!request.opts.isFeatureFlagsRequest || !HttpResponseUtilsTarvServer.isTarvServerResponse(reply)) return reply;
    const { data } = reply.body;
    if (!hasParameters(data)) return reply;
    const parameters = { ...data.parameters, ...this.getDeveloperFlags(), ...getLaunchFlags() };
    return { ...reply, body: { ...reply.body, data: { ...data, parameters } } };
  }

  private getDeveloperFlags() {
    const { isEnabled, flags } = this.developerSettings.getStateInUse();
    return isEnabled ? { ...flags, enable_developers_settings: true } : {};
  }
}

/** Refuses a success that is not the platform's, such as the sign-in page of a public network. */
class NonTarvResponseInterceptor implements HttpInterceptor {
  async intercept(request: HttpRequestTarvServer, next: Next) {
    const reply = await next(request);
    if (reply.status >= 400 || HttpResponseUtilsTarvServer.isTarvServerResponse(reply)) return reply;
    throw new NonTarvResponseError(request.url.href, reply.status, reply.headers.get('content-type'), reply.body);
  }
}

/** Devices open five connections to one host or six, and orders need theirs, whatever hangs. */
const MOST_AT_A_TIME = 2;
const LONGEST_LINE = 30;

interface Waiting {
  go(): void;
  giveUp(error: Error): void;
}

/**
 * Lets what no order needs wait for one another. The newest goes first, since staff may be waiting for it. It stands last in
 * the chain: whoever waits here holds nothing that others need, and its time runs from its sending on.
 */
class SideRequestInterceptor implements HttpInterceptor {
  private underWay = 0;
  private readonly line: Waiting[] = [];

  async intercept(request: HttpRequestTarvServer, next: Next) {
    if (!request.operation.canWait) return next(request);
    await this.waitForTurn();
    try {
      return await next(request);
    } finally {
      this.underWay -= 1;
      this.letNextGo();
    }
  }

  private waitForTurn() {
    if (this.line.length === LONGEST_LINE)
      this.line.shift()?.giveUp(new HttpRequestAbortError('Too many requests wait'));
    return new Promise<void>((go, giveUp) => {
      this.line.push({ go, giveUp });
      // Of those that are sent at the same moment, the last ones matter most: the start waits for them.
      setTimeout(() => this.letNextGo());
    });
  }

  private letNextGo() {
    if (this.underWay === MOST_AT_A_TIME) return;
    const next = this.line.pop();
    if (!next) return;
    this.underWay += 1;
    next.go();
  }
}

const isRefused = (reply: RawReply) =>
  HttpResponseUtilsTarvServer.isTarvServerResponse(reply) && reply.body.code === ApiCode.NOT_AUTHORIZED;

/** Lets the session look after itself whenever the platform does not accept its access token. */
class UnauthorizedResponseInterceptor implements HttpInterceptor {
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

/**
 * The chain of each HTTP client. Its order is behaviour: the standard parameters are added once a send, and all that
 * comes after the authorisation runs again when a request is repeated with a new token. A reply passes from the last to
 * the first: what is not the platform's is refused before anyone logs or reads it.
 */
export const createInterceptors = (app: AppInitRecord, dataStore: DataStore) => {
  const standardRequest = new HttpInterceptorStandardRequest(dataStore.getStandardRequestParams);
  const baseUrl = new BaseUrlInterceptor(app);
  const devLogger = DevConfig.useAppHttpLogger ? [new DevLoggerInterceptor()] : [];
  const sideRequests = new SideRequestInterceptor();
  return {
    deliveryProvider: [
      standardRequest,
      new HttpInterceptorJwtAuth(dataStore, app.appConfig),
      new HttpInterceptorHeaderSharding(dataStore.getShardKey),
      baseUrl,
      new UnauthorizedResponseInterceptor(dataStore),
      new FeatureFlagsInterceptor(app.appDeveloperSettings),
      // The logger itself masks the secrets, as in every entry.
      new FileLoggerInterceptor({ logFunc: (record, tag) => logger.info('HTTP Client Log', record, tag) }),
      ...devLogger,
      new NonTarvResponseInterceptor(),
      sideRequests,
    ],
    translations: [
      standardRequest,
      baseUrl,
      new DuplicateQueryInterceptor(Object.keys(dataStore.getStandardRequestParams())),
      ...devLogger,
      sideRequests,
    ],
  };
};
