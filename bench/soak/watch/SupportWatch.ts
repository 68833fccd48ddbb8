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

/** The request may be slow. */
const SLACK_MS = 60_000;

/** The app goes on asking whether support has answered. */
export class SupportWatch implements Watch {
  private heardAt = 0;

  constructor(
    private readonly networkTroubles: NetworkTroubles,
    private readonly findings: Findings,
    private readonly readTime: () => number,
  ) {}

  onAction(action: Action) {
    const isAnswer = pollSupportConversationsResultAction.match(action);
    if (isAnswer) this.findings.cases.support += 1;
    if (isAnswer || startPollingSupportConversationsAction.match(action)) this.heardAt = this.readTime();
  }

  tick(app: App) {
    const { clearSince } = this.networkTroubles;
    this.heardAt ||= this.readTime();
    if (clearSince === null) return;
    const silence = this.readTime() - Math.max(this.heardAt, clearSince);
    if (silence <= selectUnreadSupportConversationCountPollingIntervalMillis(app.getState()) + SLACK_MS) return;
    this.findings.add('support', `nobody asked for ${Math.round(silence / 1000)} seconds`);
    this.heardAt = this.readTime();
  }

  reset() {
    this.heardAt = 0;
  }
}
