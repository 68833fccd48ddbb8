import { logger } from '@/foundation/logger';

/** Maximum number of calls that wait for the client. The oldest are dropped. */
const MAX_QUEUE_LENGTH = 100;

const attempt = <Client>(client: Client, call: (client: Client) => void) => {
  try {
    call(client);
  } catch {
    // Logging this error would only call the client again.
  }
};

/** Queues calls to a client that is still loading, and makes them in order once it is loaded. */
export class QueuedClient<Client> {
  private client?: Client;
  private queue: ((client: Client) => void)[] = [];
  private hasFailed = false;

  constructor(name: string, loading: Promise<Client>) {
    loading.then(
      (client) => this.connect(client),
      (error) => {
        this.hasFailed = true;
        this.queue = [];
        logger.warn(`${name} could not be started; it gets no reports until the next start.`, error);
      },
    );
  }

  /** Never throws: errors of a crash reporter must not affect the app. */
  run(call: (client: Client) => void) {
    if (this.client) return attempt(this.client, call);
    if (this.hasFailed) return;
    this.queue.push(call);
    if (this.queue.length > MAX_QUEUE_LENGTH) this.queue.shift();
  }

  private connect(client: Client) {
    this.client = client;
    for (const call of this.queue) attempt(client, call);
    this.queue = [];
  }
}
