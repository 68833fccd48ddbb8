import type { Action } from '@reduxjs/toolkit';
import { menuItemAlreadyInThisStatusAction, updateMenuItemAvailabilityAsyncAction } from '@/rdx/menuManagement/actions';
import type { UpdateMenuItemAvailabilityPayload } from '@/rdx/menuManagement/types';
import { getProviderUpdateMenuItemAvailabilityRequest } from '@/rdx/menuManagement/types/availability';
import { availabilityOf } from '../../../sandbox/rules/menuItems';
import type { SoakPlatform } from '../world/openPlatform';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

/** For the first change in the queue. The others wait for it. */
const LONGEST_SECONDS = 120;

const { request, success, failure } = updateMenuItemAvailabilityAsyncAction;

/** Checks that each change of an item reaches the platform exactly once, or staff see that it failed. */
export class MenuWatch implements Watch {
  private queue: UpdateMenuItemAvailabilityPayload[] = [];
  private seconds = 0;
  /** How often the platform has carried out the first change in the queue. */
  private successCount = 0;

  constructor(
    private readonly platform: SoakPlatform,
    private readonly findings: Findings,
    private readonly readTime: () => number,
  ) {}

  onAction(action: Action) {
    if (request.match(action)) {
      this.findings.cases.menu += 1;
      this.queue.push(action.payload);
    } else if (success.match(action) || failure.match(action) || menuItemAlreadyInThisStatusAction.match(action)) {
      const change = this.queue.shift();
      if (change && !failure.match(action)) this.compare(change);
      if (this.successCount > 1) this.findings.add('menu', `the platform received a change ${this.successCount} times`);
      this.start();
    }
  }

  onAnswer(operation: string, isCalm: boolean) {
    if (operation === 'updateMenuItemAvailability' && isCalm) this.successCount += 1;
  }

  tick() {
    if (this.queue.length === 0) return;
    this.seconds += 1;
    if (this.seconds <= LONGEST_SECONDS) return;
    this.findings.add('menu', `no outcome was shown for ${JSON.stringify(this.queue.shift())}`);
    this.start();
  }

  reset() {
    this.queue = [];
    this.start();
  }

  private start() {
    this.seconds = 0;
    this.successCount = 0;
  }

  private compare({ providerId, itemId, newAvailability }: UpdateMenuItemAvailabilityPayload) {
    const wanted = getProviderUpdateMenuItemAvailabilityRequest(itemId, newAvailability).to_status;
    const provider = this.platform.readProvider(providerId);
    const status = provider && availabilityOf(provider, itemId, this.readTime() / 1000).status;
    if (status === wanted) return;
    this.findings.add('menu', `item ${itemId} should be ${newAvailability}, but is ${status} on the platform`);
  }
}
