import type { IncomingHttpHeaders, IncomingMessage } from 'node:http';

const LARGEST_BODY = 5_000_000;
/** Reports contain screenshots and log files. */
const LARGEST_REPORT = 25_000_000;

export interface Request {
  method: string;
  path: string;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  body: Buffer;
}

/** Null when the body is too large. The rest is still read, since clients expect no response before they have sent it all. */
export const readRequest = async (incoming: IncomingMessage): Promise<Request | null> => {
  const largest = incoming.url?.startsWith('/reports/') ? LARGEST_REPORT : LARGEST_BODY;
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of incoming) {
    size += chunk.length;
    if (size <= largest) chunks.push(chunk);
    else chunks.length = 0;
  }
  if (size > largest) return null;
  const [path = '/', ...query] = (incoming.url ?? '/').split('?');
  return {
    method: incoming.method ?? 'GET',
    path,
    query: new URLSearchParams(query.join('?')),
    headers: incoming.headers,
    body: Buffer.concat(chunks),
  };
};
