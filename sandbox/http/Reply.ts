import type { Envelope } from '../../src/api/contract/codes';

export interface Reply {
  status: number;
  headers: Record<string, string>;
  body: string | Buffer;
}

/** A reply, no response at all (the client runs into its timeout), or a dropped connection. */
export type Answer = Reply | 'never' | 'drop';

const NO_STORE = { 'Cache-Control': 'no-store' };

export const textReply = (status: number, body: string, type = 'text/plain'): Reply => ({
  status,
  headers: { 'Content-Type': `${type}; charset=utf-8`, ...NO_STORE },
  body,
});

export const envelopeReply = (envelope: Envelope, status = 200): Reply =>
  textReply(status, JSON.stringify(envelope), 'application/json');
