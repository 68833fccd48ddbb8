/*
 * Keeps the running sessions of all accounts, each under a number that isn't used again. When a
 * new one exceeds the limit, the oldest ends, whichever account it belongs to.
 */
import { randomBytes } from 'node:crypto';
import type { Account } from './Account';

const MAX_SESSIONS = 2000;

export interface Session {
  number: number;
  /** Stays the same for as long as the session lasts. */
  refreshToken: string;
  account: Account;
}

export class Sessions {
  private readonly running = new Map<number, Session>();
  private lastNumber = 0;

  start(account: Account): Session {
    const session = { number: ++this.lastNumber, refreshToken: randomBytes(24).toString('base64url'), account };
    this.running.set(session.number, session);
    // A Map keeps the order of insertion, so the first entry is the oldest. With 2000 running, the
    // 2001st start ends it.
    if (this.running.size > MAX_SESSIONS) this.end(this.all()[0]);
    return session;
  }

  all() {
    return [...this.running.values()];
  }

  byNumber(number: number) {
    return this.running.get(number);
  }

  byRefreshToken(refreshToken: string) {
    return this.all().find((session) => session.refreshToken === refreshToken);
  }

  /**
   * Accepts undefined, so the result of a lookup can be passed on unchecked.
   */
  end(session: Session | undefined) {
    if (session) this.running.delete(session.number);
  }

  /** Ends all sessions of an account except `survivor`. */
  endAll(account: Account, survivor?: Session) {
    for (const session of this.all()) {
      // Compares the objects themselves, so callers must pass the stored account and session, not
      // copies.
      if (session.account === account && session !== survivor) this.end(session);
    }
  }
}
