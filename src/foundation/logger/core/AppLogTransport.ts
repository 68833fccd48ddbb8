import { BaseTransport, type LogEntry } from './BaseTransport';
import { RetryingSender } from './RetryingSender';

export interface AppLogConfig {
  isEnabled(): boolean;
  isUserLoggedIn(): boolean;
  /** Facts about the app, the device and the account, which are sent with each entry. */
  getMetadata(): object;
}

/** A log entry as it is uploaded. */
export interface AppLogEntry extends LogEntry {
  timestamp_ms: number;
  metadata: object;
}

export interface AppLogApiClient {
  logWithAuth(entry: AppLogEntry): Promise<unknown>;
  logNoAuth(entry: AppLogEntry): Promise<unknown>;
}

interface Connection {
  config: AppLogConfig;
  client: AppLogApiClient;
}

/** Uploads entries to the platform's app log, one after another. Ignores entries before `init`. */
export class AppLogTransport extends BaseTransport {
  private connection?: Connection;
  private readonly sender = new RetryingSender<Omit<AppLogEntry, 'metadata'>>((entry) => this.upload(entry));

  init(config: AppLogConfig, client: AppLogApiClient) {
    this.connection = { config, client };
  }

  handle(entry: LogEntry) {
    if (!this.connection?.config.isEnabled()) return;
    this.sender.add({ ...entry, timestamp_ms: TarvAdjustedDate.now() });
  }

  private async upload(entry: Omit<AppLogEntry, 'metadata'>) {
    if (!this.connection) return;
    const { config, client } = this.connection;
    const upload = { ...entry, metadata: config.getMetadata() };
    await (config.isUserLoggedIn() ? client.logWithAuth(upload) : client.logNoAuth(upload));
  }
}
