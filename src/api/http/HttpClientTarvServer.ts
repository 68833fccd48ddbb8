import { deriveInterceptors } from './deriveInterceptors';
import type { HttpInterceptor, Next } from './HttpInterceptor';
import { HttpRequestTarvServer } from './HttpRequestTarvServer';
import type { RequestOptions, RequestRecord } from './RequestRecord';
import { readReply } from './replies/readReply';
import type { Strategies } from './Strategies';
import { sendOverNetwork } from './sendOverNetwork';

/** Sends requests to the platform through a chain of interceptors. The first one sees a request first and its reply last. */
export class HttpClientTarvServer {
  private strategies?: Strategies;
  private send: Next = sendOverNetwork;

  constructor(private readonly baseUrl: string) {}

  init(strategies: Strategies) {
    this.strategies = strategies;
    return this.useInterceptors([]);
  }

  /** Sets the whole chain: the steps that follow from the strategies, then these. */
  useInterceptors(interceptors: HttpInterceptor[]) {
    const derived = this.strategies ? deriveInterceptors(this.strategies) : [];
    this.send = [...derived, ...interceptors].reduceRight<Next>(
      (next, interceptor) => (request) => interceptor.intercept(request, next),
      sendOverNetwork,
    );
    return this;
  }

  /** The data of the platform's reply, or a typed error. */
  async sendRequest(record: RequestRecord, options?: RequestOptions): Promise<unknown> {
    const request = new HttpRequestTarvServer(this.baseUrl, record, options);
    return readReply(await this.send(request), request);
  }
}
