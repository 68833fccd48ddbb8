import type { Action } from '@reduxjs/toolkit';
import { menuItemAlreadyInThisStatusAction, updateMenuItemAvailabilityAsyncAction } from '@/rdx/menuManagement/actions';
import type { UpdateMenuItemAvailabilityPayload } from '@/rdx/menuManagement/types';
import { getProviderUpdateMenuItemAvailabilityRequest } from '@/rdx/menuManagement/types/availability';
import { availabilityOf } from '../../../sandbox/rules/menuItems';
import type { SoakPlatform } from '../world/openPlatform';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

/** A change waits for its turn; the first in the line has so long. */
const LONGEST_SECONDS = 120;

const { request, success, failure } = updateMenuItemAvailabilityAsyncAction;

/** Each change of an item reaches the platform, once, or staff are told that it failed. */
export class MenuWatch implements Watch {
  private asked: UpdateMenuItemAvailabilityPayload[] = [];
  private seconds = 0;
  /** How often the platform has taken the first of them. */
  private takenCount = 0;

  constructor(
    private readonly platform: SoakPlatform,
    private readonly findings: Findings,
    private readonly readTime: () => number,
  ) {}

  onAction(action: Action) {
    if (request.match(action)) {
      this.findings.cases.menu += 1;
      this.asked.push(action.payload);
    } else if (success.match(action) || failure.match(action) || menuItemAlreadyInThisStatusAction.match(action)) {
      const change = this.asked.shift();
      if (change && !failure.match(action)) this.compare(change);
      if (this.takenCount > 1) this.findings.add('menu', `the platform was told ${this.takenCount} times`);
      this.start();
    }
  }

  onAnswer(operation: string, isCalm: boolean) {
    if (operation === 'updateMenuItemAvailability' && isCalm) this.takenCount += 1;
  }

  tick() {
    if (this.asked.length === 0) return;
    this.seconds += 1;
    if (this.seconds <= LONGEST_SECONDS) return;
    this.findings.add('menu', `nobody heard what became of ${JSON.stringify(this.asked.shift())}`);
    this.start();
  }

  reset() {
    this.asked = [];
    this.start();
  }

  private start() {
    this.seconds = 0;
    this.takenCount = 0;
  }

  private compare({ providerId, itemId, newAvailability }: UpdateMenuItemAvailabilityPayload) {
    const wanted = getProviderUpdateMenuItemAvailabilityRequest(itemId, newAvailability).to_status;
    const provider = this.platform.readProvider(providerId);
    const status = provider && availabilityOf(provider, itemId, this.readTime() / 1000).status;
    if (status === wanted) return;
    this.findings.add('menu', `item ${itemId} is to be ${newAvailability}, and the platform has it ${status}`);
  }
}
