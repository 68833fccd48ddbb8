import type { HttpInterceptor, Next, RequestOptions } from './HttpInterceptor';
import { HttpRequestTarvServer, type Operation } from './HttpRequestTarvServer';
import { readReply } from './replies/readReply';
import { sendOverNetwork } from './sendOverNetwork';

/** Sends requests to the platform through a chain of interceptors. The first one sees a request first and its response last. */
export class HttpClientTarvServer {
  private send: Next = sendOverNetwork;

  constructor(private readonly baseUrl: string) {}

  /** Replaces the whole chain. */
  useInterceptors(interceptors: HttpInterceptor[]) {
    this.send = interceptors.reduceRight<Next>(
      (next, interceptor) => (request) => interceptor.intercept(request, next),
      sendOverNetwork,
    );
  }

  /** Returns the data of the platform's response, or rejects with a typed error. */
  async sendRequest(operation: Operation, fields?: object, options?: RequestOptions): Promise<unknown> {
    const request = new HttpRequestTarvServer(this.baseUrl, operation, fields, options);
    return readReply(await this.send(request), request);
  }
}
