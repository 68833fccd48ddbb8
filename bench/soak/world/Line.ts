import { findOperation } from '../../../sandbox/http/operationRoutes';
import type { Request } from '../../../sandbox/http/Request';
import type { FakeClock } from '../FakeClock';
import { Connections } from './Connections';
import type { SoakPlatform } from './openPlatform';
import type { Replica } from './Replica';
import type { Passage } from './troubles';
import type { Weather } from './Weather';

interface Surroundings {
  clock: FakeClock;
  platform: SoakPlatform;
  replica: Replica;
  weather: Weather;
  /** Told of each answer as it leaves the platform; what it returns is called when the app has it. */
  onAnswer(operation: string, isGood: boolean, body: string): () => void;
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
const isSuccess = (body: string) => body.startsWith('{"code":0');

/** What carries the requests of one run of the app. When that run ends, nothing reaches it any more. */
export class Line {
  private isCut = false;
  private readonly connections = new Connections();

  constructor(private readonly surroundings: Surroundings) {}

  cut() {
    this.isCut = true;
  }

  fetch = (address: string, init: RequestInit = {}): Promise<Response> => {
    const url = new URL(address);
    const operation = findOperation(url.pathname)?.name;
    const exchange = () => this.exchange(url, init, operation);
    return operation ? this.connections.use(init.signal, exchange) : exchange();
  };

  private async exchange(url: URL, init: RequestInit, operation?: string) {
    const { platform, replica, weather, onAnswer } = this.surroundings;
    const passage = operation ? weather.meet(operation) : NEAR;
    const { there, back, failure } = passage;
    await this.pass(there);
    if (failure) platform.operator.addFault({ operation: '*', times: 1, ...failure });
    const answer = replica.retell(await platform.answer(readRequest(url, init)), passage);
    const body = typeof answer === 'object' ? answer.body.toString() : '';
    const noteArrival = operation && onAnswer(operation, !failure && isSuccess(body), body);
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
