import { logger } from '@/foundation/logger';

/** What is kept for a client that has not come yet; the oldest make room. */
const MOST_WAITING = 100;

const attempt = <Client>(client: Client, call: (client: Client) => void) => {
  try {
    call(client);
  } catch {
    // Logging this would only bring it here again.
  }
};

/** Takes calls for a client that is still being loaded, and hands them over in order when it has come. */
export class LateClient<Client> {
  private client?: Client;
  private waiting: ((client: Client) => void)[] = [];
  private isGivenUp = false;

  constructor(name: string, arrival: Promise<Client>) {
    arrival.then(
      (client) => this.welcome(client),
      (error) => {
        this.isGivenUp = true;
        this.waiting = [];
        logger.warn(`${name} could not be started; it gets no reports until the next start.`, error);
      },
    );
  }

  /** Never fails: a reporter's own trouble is not the caller's. */
  tell(call: (client: Client) => void) {
    if (this.client) return attempt(this.client, call);
    if (this.isGivenUp) return;
    this.waiting.push(call);
    if (this.waiting.length > MOST_WAITING) this.waiting.shift();
  }

  private welcome(client: Client) {
    this.client = client;
    for (const call of this.waiting) attempt(client, call);
    this.waiting = [];
  }
}
