import { findOperation } from '../../../sandbox/http/operationRoutes';
import type { Request } from '../../../sandbox/http/Request';
import type { FakeClock } from '../FakeClock';
import { Connections } from './Connections';
import type { NetworkTroubles } from './NetworkTroubles';
import type { SoakPlatform } from './openPlatform';
import type { Replica } from './Replica';
import type { Transfer } from './troubles';

interface Dependencies {
  clock: FakeClock;
  platform: SoakPlatform;
  replica: Replica;
  networkTroubles: NetworkTroubles;
  /** Called when the platform sends a response. The function that it returns is called when the app receives this. */
  onAnswer(operation: string, isGood: boolean, body: string): () => void;
}

/** For the printers: they are in the local network, which has no troubles. */
const LOCAL: Transfer = { requestMs: 5, responseMs: 5 };

const readRequest = (url: URL, { method = 'GET', headers, body }: RequestInit): Request => ({
  method,
  path: url.pathname,
  query: url.searchParams,
  headers: Object.fromEntries([...new Headers(headers), ['host', url.host]]),
  body: Buffer.from(typeof body === 'string' ? body : ''),
});

/** Errors of the platform also come with the HTTP status 200, so the envelope's code counts. */
const isSuccess = (body: string) => body.startsWith('{"code":0');

/** The simulated network for one run of the app. Once that run has ended, its requests never complete. */
export class FakeNetwork {
  private isDisconnected = false;
  private readonly connections = new Connections();

  constructor(private readonly dependencies: Dependencies) {}

  disconnect() {
    this.isDisconnected = true;
  }

  fetch = (address: string, init: RequestInit = {}): Promise<Response> => {
    const url = new URL(address);
    const operation = findOperation(url.pathname)?.name;
    const exchange = () => this.exchange(url, init, operation);
    return operation ? this.connections.use(init.signal, exchange) : exchange();
  };

  private async exchange(url: URL, init: RequestInit, operation?: string) {
    const { platform, replica, networkTroubles, onAnswer } = this.dependencies;
    const transfer = operation ? networkTroubles.transfer(operation) : LOCAL;
    const { requestMs, responseMs, failure } = transfer;
    await this.wait(requestMs);
    if (failure) platform.operator.addFault({ operation: '*', times: 1, ...failure });
    const answer = replica.rewrite(await platform.answer(readRequest(url, init)), transfer);
    const body = typeof answer === 'object' ? answer.body.toString() : '';
    const noteArrival = operation && onAnswer(operation, !failure && isSuccess(body), body);
    await this.wait(responseMs);
    if (answer === 'never') return new Promise<never>(() => {});
    if (answer === 'drop') throw new TypeError('The connection broke');
    if (noteArrival && !init.signal?.aborted) noteArrival();
    return new Response(answer.body as BodyInit, { status: answer.status, headers: answer.headers });
  }

  private wait(milliseconds: number) {
    return new Promise<void>((resolve) => {
      this.dependencies.clock.after(milliseconds, () => {
        if (!this.isDisconnected) resolve();
      });
    });
  }
}
