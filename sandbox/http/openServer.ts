import { createServer, type Server, type ServerResponse } from 'node:http';
import { answer, type Site } from './answer';
import type { Answer } from './answerOperation';
import { textReply } from './Reply';
import { readRequest } from './Request';

const send = (response: ServerResponse, result: Answer) => {
  if (result === 'drop') response.destroy();
  if (typeof result === 'string' || response.destroyed) return;
  response.writeHead(result.status, { ...result.headers, 'Content-Length': Buffer.byteLength(result.body) });
  response.end(result.body);
};

/** Listens at once; port 0 takes any free port. */
export const openServer = async (site: Site, port: number, host: string): Promise<Server> => {
  const server = createServer(async (incoming, response) => {
    try {
      const request = await readRequest(incoming);
      send(response, request ? await answer(request, site) : textReply(413, 'The body is too large'));
    } catch (error) {
      // A client that broke off is no fault of ours.
      if (!incoming.destroyed) console.error('The sandbox failed:', error);
      send(response, textReply(500, 'The sandbox failed'));
    }
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(port, host, resolve);
  });
  return server;
};
