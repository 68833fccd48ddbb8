import type { Action } from '@reduxjs/toolkit';
import { selectIsAirAlertOverlayVisible, setAirAlertAction } from '@/rdx/airAlert/slice';
import {
  executeAvailabilityTriggerAction,
  respondToTriggerAction,
  selectPendingAvailabilityTrigger,
} from '@/rdx/trigger/slice';
import type { App } from '../app/App';
import type { World } from '../world/openWorld';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

/** Counts only while the network works and no other notice of the same kind is shown. */
const LONGEST_SECONDS = 60;

type Kind = 'suggestion' | 'airAlert';

/** Checks that staff see the platform's suggestions and air alerts, and that each suggestion is answered only once. */
export class NoticeWatch implements Watch {
  private readonly shown = new Set<number>();
  private readonly answered = new Set<number>();
  private readonly waiting = new Map<number, number>();
  private startedAt = 0;

  constructor(
    private readonly world: Pick<World, 'platformOperators' | 'platform' | 'networkTroubles'>,
    private readonly findings: Findings,
    private readonly readTime: () => number,
  ) {}

  onAction(action: Action) {
    if (setAirAlertAction.match(action)) this.note('airAlert', action.payload.deactivationActionId);
    if (executeAvailabilityTriggerAction.match(action)) this.note('suggestion', action.payload.actionId);
    if (!respondToTriggerAction.match(action)) return;
    const { actionId } = action.payload;
    if (this.answered.has(actionId)) this.findings.add('suggestion', `${actionId} was answered twice`);
    this.answered.add(actionId);
  }

  tick(app: App) {
    this.startedAt ||= this.readTime();
    const { platformOperators, platform, networkTroubles } = this.world;
    const { clearSince } = networkTroubles;
    if (clearSince === null) return;
    const state = app.getState();
    const isFree = {
      suggestion: selectPendingAvailabilityTrigger(state) === undefined,
      airAlert: !selectIsAirAlertOverlayVisible(state),
    };
    // The app may have missed what was sent during a trouble, or before it was started.
    const since = Math.max(clearSince, this.startedAt);
    for (const { kind, id, providerId, at } of platformOperators.notices) {
      if (at <= since || this.shown.has(id)) continue;
      // If staff reopened the kitchen before the app received the alert, the alert is over.
      if (kind === 'airAlert' && platform.isOpen(providerId)) continue;
      if (!isFree[kind]) {
        // A suggestion waits until the previous one is answered. An air alert that comes during another one is never shown.
        if (kind === 'airAlert') this.shown.add(id);
        continue;
      }
      const seconds = (this.waiting.get(id) ?? 0) + 1;
      this.waiting.set(id, seconds);
      if (seconds === LONGEST_SECONDS) this.findings.add(kind, `${id} was never shown`);
    }
  }

  reset() {
    this.waiting.clear();
    this.startedAt = 0;
  }

  private note(kind: Kind, id: number) {
    if (!this.shown.has(id)) this.findings.cases[kind] += 1;
    this.shown.add(id);
  }
}
