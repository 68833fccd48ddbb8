import { createServer, type RequestListener, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { HttpClientTarvServer } from './HttpClientTarvServer';

const JSON_TYPE = { 'Content-Type': 'application/json; charset=utf-8' };
const ENVELOPE = JSON.stringify({ code: 0, message: 'OK', data: { text: 'Grüße 🍕' } });

let server: Server;
let answer: RequestListener;

beforeAll((done) => {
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

test('reads a reply whose letters are cut apart on the way', async () => {
  const bytes = Buffer.from(ENVELOPE);
  answer = (_, response) => {
    response.writeHead(200, JSON_TYPE);
    const half = bytes.indexOf('🍕') + 2;
    response.write(bytes.subarray(0, half));
    setTimeout(() => response.end(bytes.subarray(half)), 20);
  };
  await expect(send()).resolves.toEqual({ text: 'Grüße 🍕' });
});

test('a reply as long as a menu leaves the screen alive between its parsing and its use', async () => {
  const long = JSON.stringify({ code: 0, data: 'Soup '.repeat(200_000) });
  answer = (_, response) => response.writeHead(200, JSON_TYPE).end(long);
  const { parse } = JSON;
  const drawFrame = jest.fn();
  const spy = jest.spyOn(JSON, 'parse').mockImplementation((text) => {
    setTimeout(drawFrame);
    return parse(text);
  });
  await send();
  spy.mockRestore();
  expect(drawFrame).toHaveBeenCalled();
});

const faults: [string, string, RequestListener][] = [
  ['never comes', 'HttpRequestAbortError', () => {}],
  [
    'never ends',
    'HttpRequestAbortError',
    (_, response) => {
      response.writeHead(200, JSON_TYPE);
      const drip = setInterval(() => response.write(' '), 10);
      response.on('close', () => clearInterval(drip));
    },
  ],
  [
    'breaks off',
    'HttpRequestNetworkError',
    (_, response) => {
      response.writeHead(200, { ...JSON_TYPE, 'Content-Length': ENVELOPE.length });
      response.write(ENVELOPE.slice(0, 20), () => response.destroy());
    },
  ],
  [
    'is cut off without a trace',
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
      const pour = () => response.write(piece, (error) => !error && pour());
      response.writeHead(200, JSON_TYPE);
      pour();
    },
  ],
  [
    'comes broken with an error status',
    'HttpStatusError',
    (_, response) => response.writeHead(502, JSON_TYPE).end('{'),
  ],
];

test.each(faults)('an answer that %s ends in a %s', async (_, name, listener) => {
  answer = listener;
  await expect(send(name === 'HttpRequestAbortError' ? 100 : undefined)).rejects.toMatchObject({ name });
});

describe('on a line that died while a request was on it', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => {
    jest.useRealTimers();
    jest.restoreAllMocks();
  });

  /** Whatever was sent before the line is back gets lost. */
  const start = (isUrgent: boolean, timeout: number, signal?: AbortSignal) => {
    let isDead = true;
    let underWay = 0;
    const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation((_, init) => {
      if (!isDead) return Promise.resolve(new Response(ENVELOPE, { headers: JSON_TYPE }));
      underWay += 1;
      return new Promise((_resolve, reject) =>
        init?.signal?.addEventListener('abort', () => {
          underWay -= 1;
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
      countUnderWay: () => underWay,
      mend: () => {
        isDead = false;
      },
    };
  };

  test('an urgent one has its answer within seconds of the line, and leaves no connection open', async () => {
    const { countUnderWay, mend, outcome } = start(true, 64_000);
    for (let second = 0; second < 45; second += 1) {
      await jest.advanceTimersByTimeAsync(1000);
      // Devices open a handful of connections to one host.
      expect(countUnderWay()).toBeLessThan(3);
    }
    mend();
    await jest.advanceTimersByTimeAsync(5000);
    expect([outcome.mock.calls, countUnderWay()]).toEqual([[['answered']], 0]);
  });

  test('one that its caller aborts leaves no connection open', async () => {
    const caller = new AbortController();
    const { countUnderWay } = start(false, 30_000, caller.signal);
    expect(countUnderWay()).toBe(1);
    caller.abort();
    expect(countUnderWay()).toBe(0);
  });

  test('any other is sent once, since it may do something', async () => {
    const { fetch, outcome } = start(false, 30_000);
    await jest.advanceTimersByTimeAsync(30_000);
    expect(outcome).toHaveBeenCalledWith(expect.objectContaining({ name: 'HttpRequestAbortError' }));
    expect(fetch).toHaveBeenCalledTimes(1);
  });
});
