import { HttpRequestAbortError } from '../http/errors/transportErrors';
import type { HttpInterceptor, Next } from '../http/HttpInterceptor';
import type { HttpRequestTarvServer } from '../http/HttpRequestTarvServer';

/** Devices open five connections to one host or six, and orders need theirs, whatever hangs. */
const MOST_AT_A_TIME = 2;
const LONGEST_LINE = 30;

interface Waiting {
  go(): void;
  giveUp(error: Error): void;
}

/**
 * Lets what no order needs wait for one another. The newest goes first, since staff may be waiting for it. It stands last in
 * the chain: whoever waits here holds nothing that others need, and its time runs from its sending on.
 */
export class SideRequestInterceptor implements HttpInterceptor {
  private underWay = 0;
  private readonly line: Waiting[] = [];

  async intercept(request: HttpRequestTarvServer, next: Next) {
    if (!request.operation.canWait) return next(request);
    if (this.underWay < MOST_AT_A_TIME) this.underWay += 1;
    else await this.waitForTurn();
    try {
      return await next(request);
    } finally {
      const waiting = this.line.pop();
      if (waiting) waiting.go();
      else this.underWay -= 1;
    }
  }

  private waitForTurn() {
    if (this.line.length === LONGEST_LINE)
      this.line.shift()?.giveUp(new HttpRequestAbortError('Too many requests wait'));
    return new Promise<void>((go, giveUp) => this.line.push({ go, giveUp }));
  }
}
