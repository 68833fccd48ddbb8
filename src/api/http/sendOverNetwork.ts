import { catchError, EMPTY, firstValueFrom, interval, merge, Observable, switchMap, throwError, timeout } from 'rxjs';
import { pause } from '@/foundation/pause';
import { HttpErrorUtils } from './errors/HttpErrorUtils';
import {
  HttpRequestAbortError,
  HttpRequestNetworkError,
  HttpResponseBodyParseError,
  HttpResponseError,
} from './errors/transportErrors';
import type { Next, RawReply } from './HttpInterceptor';
import type { HttpRequestTarvServer } from './HttpRequestTarvServer';

// Several times the largest menu. A tablet with 2 GB can still hold it.
const MOST_BYTES = 10 * 1024 * 1024;

const tooLarge = () => new HttpResponseError(`The reply is larger than ${MOST_BYTES} bytes`);

/** The body as text, read piece by piece, so that an endless one is given up before it fills the memory. */
const readReplyText = async (response: Response) => {
  if (Number(response.headers.get('content-length')) > MOST_BYTES) throw tooLarge();
  const reader = response.body?.getReader();
  if (!reader) return response.text();

  const decoder = new TextDecoder();
  let text = '';
  let size = 0;
  for (;;) {
    const { done, value } = await reader.read();
    if (done) return text + decoder.decode();
    size += value.byteLength;
    if (size > MOST_BYTES) throw tooLarge();
    text += decoder.decode(value, { stream: true });
  }
};

const isJson = (headers: Headers) => /[/+]json\b/i.test(headers.get('content-type') ?? '');

/** With an error status, a broken body doesn't matter. */
const decodeBody = (text: string, { status, headers }: Response): unknown => {
  if (!isJson(headers)) return text;
  try {
    return JSON.parse(text);
  } catch {
    if (status >= 400) return text;
    throw new HttpResponseBodyParseError('The reply is no complete JSON text');
  }
};

/** Only a menu is as long. Pauses between reading, parsing and using it let the screen draw. */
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

/** Aborts what is still under way as soon as nobody waits for it any more: others need its connection. */
const ask = (request: HttpRequestTarvServer) =>
  new Observable<RawReply>((reply) => {
    const abortion = new AbortController();
    request.opts.signal?.addEventListener('abort', () => abortion.abort());
    exchange(request, abortion.signal).then(
      (answer) => reply.next(answer),
      (error) => reply.error(error),
    );
    return () => abortion.abort();
  });

/** After this time the connection may be dead, while a new one would work. */
const OVERDUE_MS = 10_000;

/** Repeats a request that takes long. The first attempt goes on meanwhile, since the line may only be slow. */
const askUntilAnswered = (request: HttpRequestTarvServer) =>
  merge(ask(request), interval(OVERDUE_MS).pipe(switchMap(() => ask(request).pipe(catchError(() => EMPTY)))));

/** The last step of every chain. The timeout includes the whole body of the reply. */
export const sendOverNetwork: Next = async (request) => {
  const { operation, opts } = request;
  const giveUp = () => new HttpRequestAbortError(`No complete reply from ${operation.path} within ${opts.timeout} ms`);
  const reply$ = operation.isUrgent ? askUntilAnswered(request) : ask(request);
  try {
    return await firstValueFrom(reply$.pipe(timeout({ first: opts.timeout, with: () => throwError(giveUp) })));
  } catch (error) {
    throw toTypedError(error);
  }
};
