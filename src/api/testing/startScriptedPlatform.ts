import { createServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';

interface ReceivedRequest {
  operation: string;
  query: URLSearchParams;
  token?: string;
  shardKey?: string;
  body: string;
}

const readBody = async (request: IncomingMessage) => {
  let body = '';
  for await (const piece of request) body += piece;
  return body;
};

const ok = (data: object) => ({ code: 0, message: 'OK', data });

/** A platform on a port of this machine that gives out tokens, checks them, and notes what it was asked. */
export const startScriptedPlatform = async () => {
  const received: ReceivedRequest[] = [];
  const platform = {
    received,
    baseUrl: '',
    /** Seconds for which the next access tokens are good. */
    tokenLifetime: 3600,
    /** The one access token that counts; every other has expired. */
    validToken: '',
    /** Replies of operations, in place of an empty one. */
    replies: {} as Record<string, unknown>,
    countOf: (operation: string) => received.filter((request) => request.operation === operation).length,
    stop: () => new Promise((resolve) => server.close(resolve).closeAllConnections()),
  };

  const issueToken = () => {
    const exp = Math.floor(Date.now() / 1000) + platform.tokenLifetime;
    const payload = { data: { provider_id: 42 }, exp, number: received.length };
    platform.validToken = `head.${btoa(JSON.stringify(payload))}.access-secret`;
    return { access_token: platform.validToken };
  };

  const answer = ({ operation, token }: ReceivedRequest) => {
    if (operation === 'deliveryAuthenticate') return ok({ refresh_token: 'refresh-secret' });
    if (operation === 'deliveryGetAccessToken') return ok(issueToken());
    if (token && token !== `Bearer ${platform.validToken}`)
      return { code: 503, message: 'NOT_AUTHORIZED', error_data: { expiredAt: 1 } };
    return platform.replies[operation] ?? ok({});
  };

  const server = createServer(async (incoming, outgoing) => {
    const { pathname, searchParams: query } = new URL(incoming.url ?? '', platform.baseUrl);
    const { authorization: token, 'x-shard-key': shardKey } = incoming.headers;
    const operation = pathname.slice(pathname.lastIndexOf('/') + 1);
    const request = { operation, query, token, shardKey: shardKey?.toString(), body: await readBody(incoming) };
    received.push(request);
    const reply = answer(request);
    const isText = typeof reply === 'string';
    outgoing.setHeader('Content-Type', isText ? 'text/html' : 'application/json');
    outgoing.end(isText ? reply : JSON.stringify(reply));
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  platform.baseUrl = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  return platform;
};
