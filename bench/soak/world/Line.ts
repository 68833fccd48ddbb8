import { findOperation } from '../../../sandbox/http/operationRoutes';
import type { Request } from '../../../sandbox/http/Request';
import type { FakeClock } from '../FakeClock';
import type { SoakPlatform } from './openPlatform';
import type { Passage } from './troubles';
import type { Weather } from './Weather';

interface Surroundings {
  clock: FakeClock;
  platform: SoakPlatform;
  weather: Weather;
  /** Told of each answer as it leaves the platform; what it returns is called when the app has it. */
  onAnswer(operation: string, isGood: boolean): () => void;
}

/** The printers stand in the kitchen: no trouble of the internet reaches them. */
const NEAR: Passage = { there: 5, back: 5 };

const readRequest = (url: URL, { method = 'GET', headers, body }: RequestInit): Request => ({
  method,
  path: url.pathname,
  query: url.searchParams,
  headers: Object.fromEntries([...new Headers(headers), ['host', url.host]]),
  body: Buffer.from(typeof body === 'string' ? body : ''),
});

/** The platform refuses whoever has no access token. */
const isSuccess = (answer: Awaited<ReturnType<SoakPlatform['answer']>>) =>
  typeof answer === 'object' && answer.body.toString().startsWith('{"code":0');

const untilAborted = (signal?: AbortSignal | null) =>
  new Promise<never>((_, reject) => {
    signal?.addEventListener('abort', () => reject(new DOMException('Aborted', 'AbortError')), { once: true });
  });

/** What carries the requests of one run of the app. When that run ends, nothing reaches it any more. */
export class Line {
  private isCut = false;

  constructor(private readonly surroundings: Surroundings) {}

  cut() {
    this.isCut = true;
  }

  fetch = (address: string, init: RequestInit = {}): Promise<Response> =>
    Promise.race([this.exchange(new URL(address), init), untilAborted(init.signal)]);

  private async exchange(url: URL, init: RequestInit) {
    const { platform, weather, onAnswer } = this.surroundings;
    const operation = findOperation(url.pathname)?.name;
    const { there, back, failure } = operation ? weather.meet(operation) : NEAR;
    await this.pass(there);
    if (failure) platform.operator.addFault({ operation: '*', times: 1, ...failure });
    const answer = await platform.answer(readRequest(url, init));
    const noteArrival = operation && onAnswer(operation, !failure && isSuccess(answer));
    await this.pass(back);
    if (answer === 'never') return new Promise<never>(() => {});
    if (answer === 'drop') throw new TypeError('The connection broke');
    if (noteArrival && !init.signal?.aborted) noteArrival();
    return new Response(answer.body as BodyInit, { status: answer.status, headers: answer.headers });
  }

  private pass(milliseconds: number) {
    return new Promise<void>((resolve) => {
      this.surroundings.clock.after(milliseconds, () => {
        if (!this.isCut) resolve();
      });
    });
  }
}
