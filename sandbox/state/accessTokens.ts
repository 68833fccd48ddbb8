import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { fits, int, record } from '../../src/api/contract/schema';

const TOKEN_SECONDS = 3600;

const headerSchema = record({ sid: int });
const payloadSchema = record({ data: record({ provider_id: int }), exp: int });

const encode = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

const decode = (part: string): unknown => {
  try {
    return JSON.parse(Buffer.from(part, 'base64url').toString());
  } catch {
    return undefined;
  }
};

/** Signs and verifies access tokens. Each sandbox has its own key, so it refuses the tokens of others. */
export class AccessTokens {
  private readonly key = randomBytes(32);

  private sign(text: string) {
    return createHmac('sha256', this.key).update(text).digest();
  }

  issue(accountId: number, session: number, now: number) {
    const header = encode({ alg: 'HS256', typ: 'JWT', sid: session });
    const payload = encode({ data: { provider_id: accountId }, exp: now + TOKEN_SECONDS });
    return `${header}.${payload}.${this.sign(`${header}.${payload}`).toString('base64url')}`;
  }

  read(token: string): { session: number; expiresAt: number } | null {
    const [header = '', payload = '', signature = ''] = token.split('.');
    const given = Buffer.from(signature, 'base64url');
    const right = this.sign(`${header}.${payload}`);
    if (given.length !== right.length || !timingSafeEqual(given, right)) return null;
    const [head, body] = [decode(header), decode(payload)];
    if (!fits(headerSchema, head) || !fits(payloadSchema, body)) return null;
    return { session: head.sid, expiresAt: body.exp };
  }
}
