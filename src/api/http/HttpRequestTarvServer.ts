import type { Endpoint } from '@/api/contract/endpoint';
import { getOperationUrl } from './getOperationUrl';
import type { RequestOptions } from './HttpInterceptor';

const DEFAULT_TIMEOUT = 30_000;

/** The part of an endpoint that a request needs. */
export type Operation = Pick<Endpoint, 'path' | 'method' | 'auth' | 'isSharded' | 'isUrgent' | 'canWait'>;

/** One request to the platform. The interceptors change it, one after another, before it is sent. */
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

  /** Changes the server of the request, and keeps the query. */
  moveTo(baseUrl: string) {
    const url = getOperationUrl(baseUrl, this.operation.path);
    url.search = this.url.search;
    this.url = url;
  }

  /** Parameters without a value are left out. Existing parameters stay, so a name can occur twice. */
  appendQueryParams(params: object) {
    for (const [name, value] of Object.entries(params)) {
      if (value !== undefined && value !== null) this.url.searchParams.append(name, String(value));
    }
  }

  /** Creates a new object, so that headers that were read earlier don't change. */
  appendHeaders(headers: Record<string, string>) {
    this.headers = new Headers(this.headers);
    for (const [name, value] of Object.entries(headers)) this.headers.set(name, value);
  }
}
