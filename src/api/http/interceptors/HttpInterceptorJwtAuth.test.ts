/*
 * Checks when the access token is sent, renewed or replaced, with a fake `next` that records each
 * attempt and plays back prepared replies. The first table runs one request per case through
 * `run`. The last test sends three requests through one interceptor, because the memory of a token
 * with a wrong expiry lives in the instance.
 */
import type { RawReply } from '@/api/http/HttpInterceptor';
import { config } from '@/config';
import { HttpRequestTarvServer } from '../HttpRequestTarvServer';
import { HttpInterceptorJwtAuth } from './HttpInterceptorJwtAuth';

const NOW = 1_700_000_000;
const OK = { code: 0 };
/**
 * The `expiredAt` detail is what leads to a retry. The same code without it counts as the end of
 * the session and is returned at once.
 */
const EXPIRED = { code: 503, error_data: { expiredAt: NOW } };

/**
 * Only the middle part has content; its `exp` is in seconds, so `createToken(-5)` ended five
 * seconds before NOW.
 */
const createToken = (secondsLeft: number) => `h.${btoa(JSON.stringify({ exp: NOW + secondsLeft }))}.s`;

interface Case {
  token?: string;
  replies?: unknown[];
  auth?: 'jwt' | 'none';
  isRenewing?: boolean;
  renew?: () => Promise<string>;
}

/** Returns the tokens that were sent, one for each attempt, and the number of renewals. */
const run = async ({ token, replies = [], auth = 'jwt', isRenewing = false, renew = async () => 'new' }: Case) => {
  const sent: (string | null)[] = [];
  const updateAuthToken = jest.fn(renew);
  const interceptor = new HttpInterceptorJwtAuth(
    { getAuthToken: () => token, isRenewingSession: () => isRenewing, updateAuthToken },
    config,
  );
  const request = new HttpRequestTarvServer('http://localhost', { path: '/a', method: 'GET', auth });
  const reply = interceptor.intercept(request, async ({ headers }): Promise<RawReply> => {
    sent.push(headers.get('Authorization'));
    // The push above comes first, so attempt 1 gets `replies[0]`. Attempts beyond the list
    // succeed.
    return { status: 200, headers: new Headers(), body: replies[sent.length - 1] ?? OK };
  });
  const error = await reply.then(() => undefined).catch(({ message }) => message);
  return { sent, renewals: updateAuthToken.mock.calls.length, error };
};

// Stops the clock at NOW, so that 299 and 301 seconds left stay on their own sides of the limit.
beforeEach(() => jest.useFakeTimers({ now: NOW * 1000 }));
afterEach(() => jest.useRealTimers());

const fail = () => Promise.reject(new Error('offline'));
const long = createToken(3600);

// Pairs of cases enclose the limits from `config`: 301 and 299 seconds for the parallel renewal,
// 11 and 9 for the awaited one.
test.each<[string, Case, { sent: (string | null)[]; renewals: number; error?: string }]>([
  [
    'sends a token that is valid for long enough',
    { token: createToken(301) },
    { sent: [`Bearer ${createToken(301)}`], renewals: 0 },
  ],
  [
    'renews a token that expires soon in parallel',
    { token: createToken(299) },
    { sent: [`Bearer ${createToken(299)}`], renewals: 1 },
  ],
  [
    'ignores a parallel renewal that fails',
    { token: createToken(11), renew: fail },
    { sent: [`Bearer ${createToken(11)}`], renewals: 1 },
  ],
  [
    'waits for a new token if the old one is about to expire',
    { token: createToken(9) },
    { sent: ['Bearer new'], renewals: 1 },
  ],
  [
    'sends nothing when the awaited renewal fails',
    { token: createToken(-5), renew: fail },
    { sent: [], renewals: 1, error: 'offline' },
  ],
  ['sends an unreadable token as it is', { token: 'opaque' }, { sent: ['Bearer opaque'], renewals: 0 }],
  [
    'retries once, with the new token',
    { token: long, replies: [EXPIRED, EXPIRED] },
    { sent: [`Bearer ${long}`, 'Bearer new'], renewals: 1 },
  ],
  [
    'does not retry when the session has ended',
    { token: long, replies: [{ code: 503 }] },
    { sent: [`Bearer ${long}`], renewals: 0 },
  ],
  ['waits for the token that the session is fetching', { isRenewing: true }, { sent: ['Bearer new'], renewals: 1 }],
  ['retries without a token when signed out', { replies: [EXPIRED] }, { sent: [null, null], renewals: 0 }],
  [
    'ignores requests that need no sign-in',
    { token: long, auth: 'none', replies: [EXPIRED] },
    { sent: [null], renewals: 0 },
  ],
])('%s', async (_, given, expected) => {
  expect(await run(given)).toEqual({ error: undefined, ...expected });
});

// 3400 seconds ahead leaves the first token 200 seconds, so it is renewed in parallel; 7200 ahead
// makes it 3600 seconds overdue, so the request waits.
test.each([3400, 7200])(
  'with a clock %i seconds ahead, the token is renewed once, not for every request',
  async (ahead) => {
    let token = createToken(3600 - ahead);
    const updateAuthToken = jest.fn(async () => {
      // The new token gains just one second and still looks due for renewal. The interceptor has
      // to remember it, or requests two and three would renew again.
      token = createToken(3601 - ahead);
      return token;
    });
    const interceptor = new HttpInterceptorJwtAuth(
      { getAuthToken: () => token, isRenewingSession: () => false, updateAuthToken },
      config,
    );
    const next = async (): Promise<RawReply> => ({ status: 200, headers: new Headers(), body: OK });
    for (let requests = 3; requests > 0; requests -= 1) {
      await interceptor.intercept(
        new HttpRequestTarvServer('http://localhost', { path: '/a', method: 'GET', auth: 'jwt' }),
        next,
      );
      // Lets a parallel renewal, which `intercept` doesn't await, finish before the next request
      // reads `token`.
      await jest.advanceTimersByTimeAsync(0);
    }
    expect(updateAuthToken).toHaveBeenCalledTimes(1);
  },
);
