import { HttpRequestUrl } from './HttpRequestUrl';
import type { RequestMeta, RequestOptions, RequestRecord } from './RequestRecord';

const DEFAULT_TIMEOUT = 30_000;

const toFormData = (files: Record<string, Blob>, fields: object = {}) => {
  const form = new FormData();
  for (const [name, file] of Object.entries(files)) form.append(name, file);
  for (const [name, value] of Object.entries(fields)) form.append(name, String(value));
  return form;
};

/** One request on its way to the platform. The interceptors of its send change it, one after the other. */
export class HttpRequestTarvServer {
  readonly serviceId: string;
  readonly subdomain: string;
  readonly path: string;
  readonly http_method: 'GET' | 'POST';
  readonly meta: RequestMeta;
  readonly opts: RequestOptions & { timeout: number };
  readonly body?: string | FormData;
  url: URL;
  headers = new Headers();

  constructor(
    readonly baseUrl: string,
    record: RequestRecord,
    options: RequestOptions = {},
  ) {
    this.serviceId = record.service_id ?? '';
    this.subdomain = record.subdomain;
    this.path = record.path;
    this.http_method = record.http_method;
    this.meta = record.meta;
    this.opts = { ...options, timeout: options.timeout || DEFAULT_TIMEOUT };
    this.url = HttpRequestUrl.buildRequestUrl(baseUrl, record.path);
    if (record.query) this.appendQueryParams(record.query);
    if (record.http_method === 'POST') this.body = this.encodeBody(record);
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

  private encodeBody({ files, body }: RequestRecord) {
    if (files) return toFormData(files, body);
    if (!body) return undefined;
    this.appendHeaders({ Accept: 'application/json', 'Content-Type': 'application/json' });
    return JSON.stringify(body);
  }
}
