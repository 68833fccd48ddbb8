import { catchError, EMPTY, firstValueFrom, interval, merge, Observable, switchMap, throwError, timeout } from 'rxjs';
import { pause } from '@/foundation/pause';
import { keepAlive } from '@/platform/keepAlive';
import { HttpErrorUtils } from './errors/HttpErrorUtils';
import {
  HttpRequestAbortError,
  HttpRequestNetworkError,
  HttpResponseBodyParseError,
  HttpResponseError,
} from './errors/transportErrors';
import type { Next, RawReply } from './HttpInterceptor';
import type { HttpRequestTarvServer } from './HttpRequestTarvServer';

// Several times the size of the largest menu, which a tablet with 2 GB of memory can still handle.
const MAX_BYTES = 10 * 1024 * 1024;

const tooLarge = () => new HttpResponseError(`The reply is larger than ${MAX_BYTES} bytes`);

/** Reads the body in chunks, so that an endless one is cancelled before it fills the memory. */
const readReplyText = async (response: Response) => {
  if (Number(response.headers.get('content-length')) > MAX_BYTES) throw tooLarge();
  const reader = response.body?.getReader();
  if (!reader) return response.text();

  const decoder = new TextDecoder();
  let text = '';
  let size = 0;
  for (;;) {
    const { done, value } = await reader.read();
    if (done) return text + decoder.decode();
    size += value.byteLength;
    if (size > MAX_BYTES) throw tooLarge();
    text += decoder.decode(value, { stream: true });
  }
};

const isJson = (headers: Headers) => /[/+]json\b/i.test(headers.get('content-type') ?? '');

/** With an error status, the body may be invalid JSON. */
const decodeBody = (text: string, { status, headers }: Response): unknown => {
  if (!isJson(headers)) return text;
  try {
    return JSON.parse(text);
  } catch {
    if (status >= 400) return text;
    throw new HttpResponseBodyParseError('The reply is no complete JSON text');
  }
};

/** Only whole menus are longer. Reading, parsing and using them are separate tasks, so that the app can render in between. */
const LONG_TEXT = 500_000;

const exchange = async (request: HttpRequestTarvServer, signal: AbortSignal): Promise<RawReply> => {
  const { url, http_method: method, headers, body } = request;
  const response = await fetch(url.href, { method, headers, body, signal, credentials: 'omit', cache: 'no-store' });
  const text = await readReplyText(response);
  const isLong = text.length > LONG_TEXT;
  if (isLong) await pause();
  const decoded = decodeBody(text, response);
  if (isLong) await pause();
  return { status: response.status, headers: response.headers, body: decoded };
};

const toTypedError = (error: unknown) => {
  const isTyped = [HttpRequestAbortError, HttpResponseError].some((kind) =>
    HttpErrorUtils.isInstanceOf<Error>(error, kind),
  );
  return isTyped ? error : new HttpRequestNetworkError(error instanceof Error ? error.message : String(error));
};

/** Unsubscribing aborts the request, because other requests need its connection. */
const send = (request: HttpRequestTarvServer) =>
  new Observable<RawReply>((reply) => {
    const controller = new AbortController();
    request.opts.signal?.addEventListener('abort', () => controller.abort());
    exchange(request, controller.signal).then(
      (response) => reply.next(response),
      (error) => reply.error(error),
    );
    return () => controller.abort();
  });

/** After this time, the request may be stuck on a dead connection, while new requests get through again. */
const RETRY_INTERVAL_MS = 10_000;

/**
 * Slow connections need time, so the first attempt isn't cancelled. Retries run in parallel with it, each replacing the
 * one before, and the first response wins.
 */
const sendWithRetries = (request: HttpRequestTarvServer) =>
  merge(send(request), interval(RETRY_INTERVAL_MS).pipe(switchMap(() => send(request).pipe(catchError(() => EMPTY)))));

/** The last step of every chain of interceptors. The timeout covers the complete response. */
export const sendOverNetwork: Next = async (request) => {
  const { operation, opts } = request;
  // An interceptor may have held the request back until after that.
  if (opts.signal?.aborted) throw new HttpRequestAbortError(`The request to ${operation.path} was aborted`);
  const giveUp = () => new HttpRequestAbortError(`No complete reply from ${operation.path} within ${opts.timeout} ms`);
  const reply$ = operation.isUrgent ? sendWithRetries(request) : send(request);
  try {
    return await firstValueFrom(reply$.pipe(timeout({ first: opts.timeout, with: () => throwError(giveUp) })));
  } catch (error) {
    // After a timeout, this runs in a timer, and the caller's next attempt often starts with another one.
    await keepAlive.leaveTimer();
    throw toTypedError(error);
  }
};
