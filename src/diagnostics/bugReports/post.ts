import { pause } from '@/foundation/pause';
import { withTimeLimit } from '@/foundation/withTimeLimit';

const FIRST_PAUSE = 1000;

/** Sends a request until it succeeds, after longer and longer pauses. An `AbortError` ends it at once. */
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

/** Asking again would not help. */
export class AbortError extends Error {
  override name = 'AbortError';
}

/** The request at the service desk stands, but without its files. */
export class ServiceDeskAttachmentError extends Error {
  override name = 'ServiceDeskAttachmentError';
}

export const getErrorMessage = (error: unknown) => (error instanceof Error ? error.message : String(error));

/** Long enough for a few pictures on a slow line. */
const LONGEST_WAIT = 60_000;

interface Settings {
  url: string;
  headers?: Record<string, string>;
  /** The client names the type of a form itself, since only it knows the boundary. */
  body: FormData | string;
  /** For an answer of which nothing more is known. */
  unknownError: string;
  getError(reply: unknown): string | undefined;
  /** Says what some refusals mean. */
  explain?(response: Response): string | undefined;
}

const exchange = async ({ url, headers, body, explain }: Settings) => {
  const response = await fetch(url, { method: 'POST', headers, body });
  const explanation = explain?.(response);
  if (explanation) throw new AbortError(explanation);
  const reply: unknown = await response.json().catch(() => undefined);
  return { response, reply };
};

/** Sends to a backend and gives its reply. What it refused fails as an `AbortError`: it would refuse it again. */
export const post = async (settings: Settings): Promise<unknown> => {
  const tooLate = () => new Error(`${settings.url} does not answer`);
  const { response, reply } = await withTimeLimit(exchange(settings), LONGEST_WAIT, tooLate);
  if (response.ok && reply !== undefined) return reply;
  const message = settings.getError(reply) || settings.unknownError;
  throw response.status >= 400 && response.status < 500 ? new AbortError(message) : new Error(message);
};
