import type { Endpoint } from '@/api/contract/endpoint';
import { getOperationUrl } from './getOperationUrl';
import type { RequestOptions } from './HttpInterceptor';

const DEFAULT_TIMEOUT = 30_000;

/** What a request has to know of its operation. */
export type Operation = Pick<Endpoint, 'path' | 'method' | 'auth' | 'isSharded' | 'isUrgent' | 'canWait'>;

/** One request on its way to the platform. The interceptors of its send change it, one after the other. */
export class HttpRequestTarvServer {
  readonly opts: RequestOptions & { timeout: number };
  readonly body?: string;
  url: URL;
  headers = new Headers();

  constructor(
    readonly baseUrl: string,
    readonly operation: Operation,
    fields?: object,
    options: RequestOptions = {},
  ) {
    this.opts = { ...options, timeout: options.timeout || DEFAULT_TIMEOUT };
    this.url = getOperationUrl(baseUrl, operation.path);
    if (!fields) return;
    if (operation.method === 'GET') {
      this.appendQueryParams(fields);
    } else {
      this.body = JSON.stringify(fields);
      this.appendHeaders({ Accept: 'application/json', 'Content-Type': 'application/json' });
    }
  }

  get http_method() {
    return this.operation.method;
  }

  /** Sends the request to another platform. Its query stays. */
  moveTo(baseUrl: string) {
    const url = getOperationUrl(baseUrl, this.operation.path);
    url.search = this.url.search;
    this.url = url;
  }

  /** Leaves out what has no value. A parameter that is already there stays, so a name can occur twice. */
  appendQueryParams(params: object) {
    for (const [name, value] of Object.entries(params)) {
      if (value !== undefined && value !== null) this.url.searchParams.append(name, String(value));
    }
  }

  /** Headers handed out earlier stay as they are. */
  appendHeaders(headers: Record<string, string>) {
    this.headers = new Headers(this.headers);
    for (const [name, value] of Object.entries(headers)) this.headers.set(name, value);
  }
}
