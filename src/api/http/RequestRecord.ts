export type AuthStrategy = 'ANY' | 'JWT' | 'BASIC' | 'NONE' | 'MULTI' | 'UNKNOWN' | 'CUSTOM';

/** What the interceptors have to know of an operation. */
export interface RequestMeta {
  auth: { enabled: boolean; strategy?: AuthStrategy };
  /** Whether the request names the city that it is about. */
  sharding: { enabled: boolean };
  /** Whether the service is reached at an address of its own. */
  virtualPaths: { enabled: boolean };
}

/** One operation as its caller asks for it. */
export interface RequestRecord {
  path: string;
  /** When given, the path begins with it, and it is left out of the address. */
  service_id?: string;
  subdomain: string;
  http_method: 'GET' | 'POST';
  meta: RequestMeta;
  query?: object;
  body?: object;
  files?: Record<string, Blob>;
}

/** What a caller may ask for beside the operation's own fields. */
export interface RequestOptions {
  /** Milliseconds to wait for the whole reply. */
  timeout?: number;
  /** Marks the query of feature flags, over whose reply developers may lay values of their own. */
  isFeatureFlagsRequest?: boolean;
}
