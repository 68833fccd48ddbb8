/*
 * Builds the set of checks for one tablet and passes each event of the run on to them. The checks
 * share one record of findings and one clock, so their results end up in the same place with
 * comparable times. Each event goes through the list in its order, and a check that lacks the
 * handler in question is skipped.
 */
import type { Action } from '@reduxjs/toolkit';
import type { App } from '../app/App';
import type { FakeClock } from '../FakeClock';
import type { World } from '../world/openWorld';
import { CommandWatch } from './CommandWatch';
import { describeAction } from './describeAction';
import { EventWatch } from './EventWatch';
import { Findings } from './Findings';
import { GrowthWatch } from './GrowthWatch';
import { HistoryWatch } from './HistoryWatch';
import { LanguageWatch } from './LanguageWatch';
import { MenuWatch } from './MenuWatch';
import { NoticeWatch } from './NoticeWatch';
import { NotificationWatch } from './NotificationWatch';
import { OfferWatch } from './OfferWatch';
import { OrderWatch } from './OrderWatch';
import { PaperWatch } from './PaperWatch';
import { ReceiptWatch } from './ReceiptWatch';
import { RingWatch } from './RingWatch';
import { SupportWatch } from './SupportWatch';
import type { Watch } from './Watch';

/** All checks of one tablet. */
export class Watches implements Required<Watch> {
  readonly findings: Findings;
  /**
   * Not part of the list below, so none of the forwarded events reach it; it is public for use
   * from outside.
   */
  readonly growth: GrowthWatch;
  private readonly all: Watch[];

  constructor(clock: FakeClock, world: World) {
    // A function instead of a value, because the time has to be read anew at each call while the
    // clock moves on.
    const readTime = () => clock.now;
    // Has to exist before the checks, since their constructors receive it.
    this.findings = new Findings(readTime);
    this.growth = new GrowthWatch(this.findings);
    this.all = [
      new CommandWatch(this.findings),
      new OfferWatch(this.findings),
      new ReceiptWatch(world.platform, this.findings),
      new PaperWatch(world.platform, this.findings, readTime),
      new RingWatch(world, this.findings, readTime),
      new OrderWatch(world, this.findings, readTime),
      new MenuWatch(world.platform, this.findings, readTime),
      new HistoryWatch(world.platform, this.findings),
      new SupportWatch(world.networkTroubles, this.findings, readTime),
      new LanguageWatch(this.findings),
      new EventWatch(world.platform, this.findings),
      new NotificationWatch(this.findings),
      new NoticeWatch(world, this.findings, readTime),
    ];
  }

  onAction(action: Action, app: App) {
    // Noted before the checks run, so that the action is already on record when one of them adds a
    // finding because of it.
    this.findings.note(describeAction(action));
    for (const watch of this.all) watch.onAction?.(action, app);
  }

  onPoll(waitingOrderIds: readonly number[], canFetchOrders: boolean) {
    for (const watch of this.all) watch.onPoll?.(waitingOrderIds, canFetchOrders);
  }

  onAnswer(operation: string, isCalm: boolean) {
    for (const watch of this.all) watch.onAnswer?.(operation, isCalm);
  }

  tick(app: App) {
    for (const watch of this.all) watch.tick?.(app);
  }

  reset() {
    for (const watch of this.all) watch.reset?.();
  }
}
