import { logger } from '@/foundation/logger';
import { makeUuid } from '@/foundation/makeUuid';
import type { HttpInterceptor, Next } from '../http/HttpInterceptor';
import type { HttpRequestTarvServer } from '../http/HttpRequestTarvServer';

/** Secrets in addresses and bodies are masked by the logger, as in every entry. */
const log = (record: object, tag: 'xhrReq' | 'xhrRes') => logger.info('HTTP Client Log', record, tag);

/** The kind only: the header's value is a secret. */
const getAuthKind = (headers: Headers) => {
  const value = headers.get('Authorization');
  if (!value) return 'none';
  if (value.startsWith('Bearer')) return 'jwt';
  return value.startsWith('Basic') ? 'basic' : 'unknown';
};

/** Writes each attempt and its reply to the log file. An attempt without a usable reply leaves its first entry alone. */
export class FileLoggerInterceptor implements HttpInterceptor {
  async intercept(request: HttpRequestTarvServer, next: Next) {
    const { http_method: method, body, headers } = request;
    const exchange = { requestId: makeUuid(), url: request.url.href };
    const start = Date.now();
    log({ ...exchange, method, body, auth: getAuthKind(headers) }, 'xhrReq');
    const reply = await next(request);
    log({ ...exchange, status: reply.status, timeInMs: Date.now() - start, body: reply.body }, 'xhrRes');
    return reply;
  }
}
