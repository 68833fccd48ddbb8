/*
 * Wraps an HTTP call with two log records, one before it and one after it, that share an id so
 * they can be matched. On their way to the log, bodies pass through a scrub function or are
 * replaced by a marker, while the caller gets the reply object itself.
 */
import { makeUuid } from '@/foundation/makeUuid';
import { RETRACTED_MARKER } from '@/foundation/masking/markers';

interface LoggedRequest {
  url: { toString(): string };
  http_method: string;
  headers: { get(name: string): string | null };
  body?: unknown;
}

interface LoggedReply {
  status: number;
  body: unknown;
}

type Scrub = (url: string, body: unknown) => unknown;

interface Settings {
  logFunc(record: object, tag: 'xhrReq' | 'xhrRes'): void;
  /** The request and response bodies of these URLs aren't logged. */
  isUrlBlacklisted?(url: string): boolean;
  scrubRequestBody?: Scrub;
  scrubResponseBody?: Scrub;
}

const unchanged: Scrub = (_, body) => body;
const withhold: Scrub = () => RETRACTED_MARKER;

/** The Authorization header is secret, so only its type is logged. */
const getAuthKind = (header: string | null) => {
  // Covers both a missing header, which is null, and an empty one.
  if (!header) return 'none';
  if (header.startsWith('Bearer')) return 'jwt';
  return header.startsWith('Basic') ? 'basic' : 'unknown';
};

/** An HTTP interceptor that logs each request and its response. A failed request has only one record. */
export class FileLoggerInterceptor {
  constructor(private readonly settings: Settings) {}

  async intercept<Request extends LoggedRequest, Reply extends LoggedReply>(
    request: Request,
    next: (request: Request) => Promise<Reply>,
  ): Promise<Reply> {
    // The functions are taken out of the settings and called without their object, so they can't
    // rely on `this`.
    const { logFunc, isUrlBlacklisted, scrubRequestBody = unchanged, scrubResponseBody = unchanged } = this.settings;
    const requestId = makeUuid();
    const url = request.url.toString();
    const isWithheld = isUrlBlacklisted?.(url) ?? false;
    // A blacklisted URL wins over the scrub functions, which then aren't called at all.
    const logBody = (scrub: Scrub, body: unknown) => (isWithheld ? withhold : scrub)(url, body);
    const auth = getAuthKind(request.headers.get('Authorization'));
    // The clock starts before the request body is scrubbed and logged, so that work counts towards
    // `timeInMs`; scrubbing the response doesn't.
    const start = performance.now();
    const requestBody = logBody(scrubRequestBody, request.body);
    logFunc({ requestId, url, method: request.http_method, body: requestBody, auth }, 'xhrReq');
    const reply = await next(request);
    const timeInMs = Math.round(performance.now() - start);
    logFunc({ requestId, url, status: reply.status, timeInMs, body: logBody(scrubResponseBody, reply.body) }, 'xhrRes');
    return reply;
  }
}
