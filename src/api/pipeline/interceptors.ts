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
import { appLife } from '@/platform/appLife';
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

/** Adds the parameters that every request has. */
class HttpInterceptorStandardRequest implements HttpInterceptor {
  constructor(private readonly getStandardRequestParams: () => object) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    request.appendQueryParams(this.getStandardRequestParams());
    return next(request);
  }
}

/** Only the host and port of the chosen URL are used. */
const replaceHost = (baseUrl: string, chosenUrl: string) => {
  const url = new URL(baseUrl);
  const { hostname, port } = new URL(chosenUrl);
  url.hostname = hostname;
  url.port = port;
  return url.href;
};

/** Lets developers connect a device to another server. */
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

/** Logs each request and its response to the console during development. */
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

/** If an operation has a parameter of its own with a standard name, only that one is sent. */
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

/** The feature flags that an end-to-end test passes at the launch. Empty in all other builds. */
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

/** Overrides the platform's feature flags with those of the developer settings, and these with those of end-to-end tests. */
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

/** Rejects successful responses that don't come from the platform, such as the sign-in page of a public network. */
class NonTarvResponseInterceptor implements HttpInterceptor {
  async intercept(request: HttpRequestTarvServer, next: Next) {
    const reply = await next(request);
    if (reply.status >= 400 || HttpResponseUtilsTarvServer.isTarvServerResponse(reply)) return reply;
    throw new NonTarvResponseError(request.url.href, reply.status, reply.headers.get('content-type'), reply.body);
  }
}

/** Devices open only five or six connections to a host, and orders need some of them. */
const MAX_IN_FLIGHT = 2;
const MAX_QUEUE_LENGTH = 30;

interface QueuedRequest {
  start(): void;
  reject(error: Error): void;
}

/**
 * Limits how many of the requests that no order needs run at the same time. The newest is sent first, because staff may
 * be waiting for it. This has to be the last interceptor, so that a waiting request blocks nothing that others need, and
 * its timeout begins when it is sent.
 */
class LowPriorityInterceptor implements HttpInterceptor {
  private inFlight = 0;
  private readonly queue: QueuedRequest[] = [];

  async intercept(request: HttpRequestTarvServer, next: Next) {
    if (!request.operation.canWait) return next(request);
    await this.waitForTurn();
    try {
      return await next(request);
    } finally {
      this.inFlight -= 1;
      this.startNext();
    }
  }

  private waitForTurn() {
    if (this.queue.length === MAX_QUEUE_LENGTH)
      this.queue.shift()?.reject(new HttpRequestAbortError('Too many requests wait'));
    return new Promise<void>((start, reject) => {
      this.queue.push({ start, reject });
      // A page that is being closed has no next task, and still has to send its last events.
      if (appLife.getState() === 'background') this.startNext();
      // In the next task, all requests that were sent together are queued. The last one then goes first: the app's start
      // waits for it.
      else setTimeout(() => this.startNext());
    });
  }

  private startNext() {
    if (this.inFlight === MAX_IN_FLIGHT) return;
    const next = this.queue.pop();
    if (!next) return;
    this.inFlight += 1;
    next.start();
  }
}

const isRefused = (reply: RawReply) =>
  HttpResponseUtilsTarvServer.isTarvServerResponse(reply) && reply.body.code === ApiCode.NOT_AUTHORIZED;

/** Makes the session renew or end itself when the platform rejects its access token. */
class UnauthorizedResponseInterceptor implements HttpInterceptor {
  constructor(private readonly session: Pick<DataStore, 'getAuthToken' | 'validateRefreshToken'>) {}

  async intercept(request: HttpRequestTarvServer, next: Next) {
    const reply = await next(request);
    const isAuthorized = request.operation.auth === 'jwt';
    if (isAuthorized && isRefused(reply) && this.hasCurrentToken(request)) this.session.validateRefreshToken();
    return reply;
  }

  /** False for late responses to an old token or an ended session. They say nothing about the current session. */
  private hasCurrentToken({ headers }: HttpRequestTarvServer) {
    const token = this.session.getAuthToken();
    return headers.get('Authorization') === (token ? `Bearer ${token}` : null);
  }
}

/**
 * The interceptors of each HTTP client. Their order matters. The standard parameters are added only once, while
 * everything after the authorisation runs again when a request is repeated with a new token. Responses pass from the last
 * interceptor to the first, so those that aren't from the platform are rejected before others log or read them.
 */
export const createInterceptors = (app: AppInitRecord, dataStore: DataStore) => {
  const standardRequest = new HttpInterceptorStandardRequest(dataStore.getStandardRequestParams);
  const baseUrl = new BaseUrlInterceptor(app);
  const devLogger = DevConfig.useAppHttpLogger ? [new DevLoggerInterceptor()] : [];
  const lowPriority = new LowPriorityInterceptor();
  return {
    deliveryProvider: [
      standardRequest,
      new HttpInterceptorJwtAuth(dataStore, app.appConfig),
      new HttpInterceptorHeaderSharding(dataStore.getShardKey),
      baseUrl,
      new UnauthorizedResponseInterceptor(dataStore),
      new FeatureFlagsInterceptor(app.appDeveloperSettings),
      // The logger masks the secrets of all entries.
      new FileLoggerInterceptor({ logFunc: (record, tag) => logger.info('HTTP Client Log', record, tag) }),
      ...devLogger,
      new NonTarvResponseInterceptor(),
      lowPriority,
    ],
    translations: [
      standardRequest,
      baseUrl,
      new DuplicateQueryInterceptor(Object.keys(dataStore.getStandardRequestParams())),
      ...devLogger,
      lowPriority,
    ],
  };
};
