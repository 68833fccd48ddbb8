/*
 * Reports a fault when no poll for support messages has occurred for longer than the app's own
 * polling interval plus a tolerance. Actions move the reference time forward, and each tick
 * compares it with the clock, but only while the network is free of trouble.
 */
import type { Action } from '@reduxjs/toolkit';
import {
  pollSupportConversationsResultAction,
  selectUnreadSupportConversationCountPollingIntervalMillis,
  startPollingSupportConversationsAction,
} from '@/rdx/support/slice';
import type { App } from '../app/App';
import type { NetworkTroubles } from '../world/NetworkTroubles';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

/** For slow requests. */
const TOLERANCE_MS = 60_000;

/** Checks that the app keeps polling for messages from support. */
export class SupportWatch implements Watch {
  /**
   * 0 means that no reference time exists yet: the first tick then sets it to the current time.
   */
  private polledAt = 0;

  constructor(
    private readonly networkTroubles: NetworkTroubles,
    private readonly findings: Findings,
    private readonly readTime: () => number,
  ) {}

  onAction(action: Action) {
    const isResult = pollSupportConversationsResultAction.match(action);
    if (isResult) this.findings.cases.support += 1;
    if (isResult || startPollingSupportConversationsAction.match(action)) this.polledAt = this.readTime();
  }

  tick(app: App) {
    const { clearSince } = this.networkTroubles;
    this.polledAt ||= this.readTime();
    if (clearSince === null) return;
    // Counts from the later of the two times: with a poll at 100 s and a trouble that ended at 400
    // s, the silence at 450 s is 50 s.
    const silence = this.readTime() - Math.max(this.polledAt, clearSince);
    if (silence <= selectUnreadSupportConversationCountPollingIntervalMillis(app.getState()) + TOLERANCE_MS) return;
    this.findings.add('support', `no poll for ${Math.round(silence / 1000)} seconds`);
    // Restarts the count, so that a lasting silence isn't reported again at each tick.
    this.polledAt = this.readTime();
  }

  reset() {
    this.polledAt = 0;
  }
}
