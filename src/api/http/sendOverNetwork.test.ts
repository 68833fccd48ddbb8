/*
 * Checks how a request ends when its reply is slow, broken, huge or missing. The first tests talk
 * to a real HTTP server on this machine: a test puts its listener in `answer`, then `send` makes
 * the client call that server. The last group replaces fetch and the timers instead, so that a
 * minute on a dead connection passes at once. There, `start` returns the handles with which a test
 * reconnects and counts open requests.
 */
import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { keepAlive } from '@/platform/keepAlive/index.fake';
import { HttpClientTarvServer } from './HttpClientTarvServer';

const JSON_TYPE = { 'Content-Type': 'application/json; charset=utf-8' };
const ENVELOPE = JSON.stringify({ code: 0, message: 'OK', data: { text: 'Grüße 🍕' } });

let server: Server;
let answer: RequestListener;

beforeAll((done) => {
  // Port 0 lets the system pick a free port, which `send` looks up. The arrow function reads
  // `answer` at each request, so that a test can set it after the server has started.
  server = createServer((request, response) => answer(request, response)).listen(0, '127.0.0.1', done);
});

afterAll((done) => {
  server.closeAllConnections();
  server.close(done);
});

const send = (timeout = 5000) => {
  const { port } = server.address() as AddressInfo;
  const client = new HttpClientTarvServer(`http://127.0.0.1:${port}`);
  return client.sendRequest({ path: '/a', method: 'POST', auth: 'none' }, {}, { timeout });
};

test('reads a response whose chunks split a character', async () => {
  const bytes = Buffer.from(ENVELOPE);
  answer = (_, response) => {
    response.writeHead(200, JSON_TYPE);
    // The 🍕 takes four bytes in UTF-8, so this cut leaves two of them in each chunk.
    const half = bytes.indexOf('🍕') + 2;
    response.write(bytes.subarray(0, half));
    setTimeout(() => response.end(bytes.subarray(half)), 20);
  };
  await expect(send()).resolves.toEqual({ text: 'Grüße 🍕' });
});

test('a response as long as a menu lets the app render between its parsing and its use', async () => {
  // The text has 5 × 200,000 = 1,000,000 characters, above the 500,000 beyond which the client
  // pauses.
  const long = JSON.stringify({ code: 0, data: 'Soup '.repeat(200_000) });
  answer = (_, response) => response.writeHead(200, JSON_TYPE).end(long);
  const { parse } = JSON;
  const render = jest.fn();
  const spy = jest.spyOn(JSON, 'parse').mockImplementation((text) => {
    // This timer can only fire in time if the client gives up its turn after parsing and before
    // `send` resolves.
    setTimeout(render);
    return parse(text);
  });
  await send();
  spy.mockRestore();
  expect(render).toHaveBeenCalled();
});

const faults: [string, string, RequestListener][] = [
  ['never comes', 'HttpRequestAbortError', () => {}],
  [
    'never ends',
    'HttpRequestAbortError',
    (_, response) => {
      response.writeHead(200, JSON_TYPE);
      // The headers arrive at once and the spaces keep coming, so only a timeout that covers the
      // body ends this.
      const drip = setInterval(() => response.write(' '), 10);
      response.on('close', () => clearInterval(drip));
    },
  ],
  [
    'breaks off',
    'HttpRequestNetworkError',
    (_, response) => {
      // The announced length exceeds the 20 characters sent, which makes the closed connection a
      // network error.
      response.writeHead(200, { ...JSON_TYPE, 'Content-Length': ENVELOPE.length });
      response.write(ENVELOPE.slice(0, 20), () => response.destroy());
    },
  ],
  [
    'is cut off without a network error',
    'HttpResponseBodyParseError',
    (_, response) => response.writeHead(200, JSON_TYPE).end(ENVELOPE.slice(0, 20)),
  ],
  [
    'announces more than fits',
    'HttpResponseError',
    (_, response) => response.writeHead(200, { 'Content-Length': 2 ** 40 }).flushHeaders(),
  ],
  [
    'is far too large',
    'HttpResponseError',
    (_, response) => {
      const piece = Buffer.alloc(2 ** 20, ' ');
      // Each piece of 1 MiB waits for the one before. No length is announced, so the client has to
      // count up to its limit of 10 MiB, and the recursion ends when a write fails.
      const pour = () => response.write(piece, (error) => !error && pour());
      response.writeHead(200, JSON_TYPE);
      pour();
    },
  ],
  [
    'has an error status and invalid JSON',
    'HttpStatusError',
    (_, response) => response.writeHead(502, JSON_TYPE).end('{'),
  ],
];

test.each(faults)('a response that %s causes a %s', async (_, name, listener) => {
  answer = listener;
  await expect(send(name === 'HttpRequestAbortError' ? 100 : undefined)).rejects.toMatchObject({ name });
});

describe('when the connection dies during a request', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => {
    jest.useRealTimers();
    jest.restoreAllMocks();
  });

  /** Requests that are sent before `reconnect` is called get no response. */
  const start = (isUrgent: boolean, timeout: number, signal?: AbortSignal) => {
    let isDisconnected = true;
    let inFlight = 0;
    const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation((_, init) => {
      if (!isDisconnected) return Promise.resolve(new Response(ENVELOPE, { headers: JSON_TYPE }));
      inFlight += 1;
      return new Promise((_resolve, reject) =>
        init?.signal?.addEventListener('abort', () => {
          inFlight -= 1;
          reject(new Error('Aborted'));
        }),
      );
    });
    const outcome = jest.fn();
    const client = new HttpClientTarvServer('http://127.0.0.1');
    client
      .sendRequest({ path: '/a', method: 'POST', auth: 'none', isUrgent }, {}, { timeout, signal })
      .then(() => outcome('answered'), outcome);
    return {
      fetch,
      outcome,
      countInFlight: () => inFlight,
      reconnect: () => {
        isDisconnected = false;
      },
    };
  };

  test('an urgent request gets its response seconds after the reconnection, and leaves no connection open', async () => {
    const { countInFlight, reconnect, outcome } = start(true, 64_000);
    for (let second = 0; second < 45; second += 1) {
      await jest.advanceTimersByTimeAsync(1000);
      // Devices only open five or six connections to one host.
      expect(countInFlight()).toBeLessThan(3);
    }
    // The attempts from 0 and 40 s now hang. The next one is due at 50 s, which the following 5 s
    // just reach.
    reconnect();
    await jest.advanceTimersByTimeAsync(5000);
    expect([outcome.mock.calls, countInFlight()]).toEqual([[['answered']], 0]);
  });

  test('the timer that ends a request does not start the next one, which browsers would delay in a hidden tab', async () => {
    // With leaveTimer pending for good, the timeout after 1 s must not reach the caller; it would
    // if the error skipped that wait.
    jest.spyOn(keepAlive, 'leaveTimer').mockReturnValue(new Promise(() => {}));
    const { outcome } = start(false, 1000);
    await jest.advanceTimersByTimeAsync(2000);
    expect(outcome).not.toHaveBeenCalled();
  });

  test('a request that its caller aborts leaves no connection open', async () => {
    const caller = new AbortController();
    const { countInFlight } = start(false, 30_000, caller.signal);
    expect(countInFlight()).toBe(1);
    caller.abort();
    expect(countInFlight()).toBe(0);
    // A second spyOn returns the existing spy with its earlier call, so a count of 1 means that
    // the aborted signal kept this request from being sent.
    expect(start(false, 30_000, caller.signal).fetch).toHaveBeenCalledTimes(1);
  });

  test('any other request is sent only once, because it may change something', async () => {
    const { fetch, outcome } = start(false, 30_000);
    // This passes 10 and 20 s, when an urgent request would be sent again.
    await jest.advanceTimersByTimeAsync(30_000);
    expect(outcome).toHaveBeenCalledWith(expect.objectContaining({ name: 'HttpRequestAbortError' }));
    expect(fetch).toHaveBeenCalledTimes(1);
  });
});
