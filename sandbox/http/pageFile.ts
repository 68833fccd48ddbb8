import { readFileSync } from 'node:fs';
import { type Reply, textReply } from './Reply';

/** A file of one of the operator's pages. No other site may put it into a frame and lead clicks on it. */
export const pageFile = (path: string, type: string) => (): Reply => {
  const reply = textReply(200, readFileSync(path, 'utf8'), type);
  return { ...reply, headers: { ...reply.headers, 'X-Frame-Options': 'DENY' } };
};
