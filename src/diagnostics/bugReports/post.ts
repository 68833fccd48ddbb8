import { pause } from '@/foundation/pause';
import { withTimeLimit } from '@/foundation/withTimeLimit';

const FIRST_PAUSE = 1000;

/** Retries a request after growing pauses. An `AbortError` isn't retried. */
export const promiseRetry = async <Result>(
  send: () => Promise<Result>,
  { retries }: { retries: number },
): Promise<Result> => {
  for (let attempt = 0; ; attempt += 1) {
    try {
      return await send();
    } catch (error) {
      if (error instanceof AbortError || attempt >= retries) throw error;
      await pause(FIRST_PAUSE * 2 ** attempt);
    }
  }
};

/** An error for which a retry wouldn't help. */
export class AbortError extends Error {
  override name = 'AbortError';
}

/** The service desk has created the request, but without its files. */
export class ServiceDeskAttachmentError extends Error {
  override name = 'ServiceDeskAttachmentError';
}

export const getErrorMessage = (error: unknown) => (error instanceof Error ? error.message : String(error));

/** Long enough for a few pictures on a slow connection. */
const TIMEOUT_MS = 60_000;

interface Settings {
  url: string;
  headers?: Record<string, string>;
  /** For a form, `fetch` sets the content type itself, because only it knows the boundary. */
  body: FormData | string;
  /** The message for error responses without an explanation. */
  unknownError: string;
  getError(reply: unknown): string | undefined;
  /** Returns a message for responses whose meaning is known. The request then isn't retried. */
  explain?(response: Response): string | undefined;
}

const exchange = async ({ url, headers, body, explain }: Settings) => {
  const response = await fetch(url, { method: 'POST', headers, body });
  const explanation = explain?.(response);
  if (explanation) throw new AbortError(explanation);
  const reply: unknown = await response.json().catch(() => undefined);
  return { response, reply };
};

/**
 * Sends a request to a backend and returns its response. Client errors (4xx) become an `AbortError`, because a retry
 * would fail as well.
 */
export const post = async (settings: Settings): Promise<unknown> => {
  const tooLate = () => new Error(`${settings.url} does not answer`);
  const { response, reply } = await withTimeLimit(exchange(settings), TIMEOUT_MS, tooLate);
  if (response.ok && reply !== undefined) return reply;
  const message = settings.getError(reply) || settings.unknownError;
  throw response.status >= 400 && response.status < 500 ? new AbortError(message) : new Error(message);
};
