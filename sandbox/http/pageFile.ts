import { readFileSync } from 'node:fs';
import { type Reply, textReply } from './Reply';

/** Serves a file of the operator's pages. They can't be framed, which prevents clickjacking. */
export const pageFile = (path: string, type: string) => (): Reply => {
  const reply = textReply(200, readFileSync(path, 'utf8'), type);
  return { ...reply, headers: { ...reply.headers, 'X-Frame-Options': 'DENY' } };
};
