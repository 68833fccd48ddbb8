import { withTimeLimit } from '@/foundation/withTimeLimit';
import { AbortError } from './errors';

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
