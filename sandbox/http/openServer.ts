import { createServer, type Server, type ServerResponse } from 'node:http';
import { answerRequest, openToAll, type Site } from './answerRequest';
import { type Answer, textReply } from './Reply';
import { readRequest } from './Request';

/** Longer than the interval of the polls, so that they reuse one connection. */
const KEEP_OPEN_MS = 60_000;
const WITHOUT_BODY = [204, 304];

const send = (response: ServerResponse, answer: Answer) => {
  if (answer === 'drop') response.destroy();
  if (typeof answer === 'string' || response.destroyed || response.headersSent) return;
  const { status, headers, body } = answer;
  if (WITHOUT_BODY.includes(status)) response.writeHead(status, headers).end();
  else response.writeHead(status, { ...headers, 'Content-Length': Buffer.byteLength(body) }).end(body);
};

/** Resolves once the server listens. Port 0 takes any free port. */
export const openServer = async (site: Site, port: number, host: string): Promise<Server> => {
  const server = createServer(async (incoming, response) => {
    try {
      const request = await readRequest(incoming);
      const answer = request ? await answerRequest(request, site) : openToAll(textReply(413, 'The body is too large'));
      send(response, answer);
    } catch (error) {
      // An incomplete request means that the client aborted it, which is no error of the sandbox.
      if (incoming.complete) console.error('The sandbox failed:', error);
      send(response, openToAll(textReply(500, 'The sandbox failed')));
    }
  });
  server.keepAliveTimeout = KEEP_OPEN_MS;
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });
  return server;
};
