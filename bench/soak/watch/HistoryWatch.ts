import type { Action } from '@reduxjs/toolkit';
import {
  fetchOrderDetailsForOrderHistoryPageAction,
  initializeOrderHistoryStartingFromNewestOrdersAction,
} from '@/rdx/orderHistory/actions';
import type { App } from '../app/App';
import type { SoakPlatform } from '../world/openPlatform';
import type { Findings } from './Findings';
import type { Watch } from './Watch';

/** Checks that the list of past orders shows each of them once, without a gap, newest first. */
export class HistoryWatch implements Watch {
  /** The past orders at the time when the list was opened. It may or may not show orders that ended later. */
  private past: number[] = [];

  constructor(
    private readonly platform: SoakPlatform,
    private readonly findings: Findings,
  ) {}

  onAction(action: Action, app: App) {
    if (initializeOrderHistoryStartingFromNewestOrdersAction.match(action)) {
      const { history = [] } = this.platform.readProvider(action.payload.providerId) ?? {};
      this.past = history.map(({ order_id }) => order_id);
    }
    if (!fetchOrderDetailsForOrderHistoryPageAction.success.match(action)) return;
    this.findings.cases.history += 1;
    const entries = app.getState().orderHistory.orderIdsAndHeaders;
    const shown = entries.filter((entry) => typeof entry === 'number');
    const [newest = 0, oldest = 0] = [shown[0], shown.at(-1)];
    const known = new Set(shown);
    const missing = this.past.filter((id) => id <= newest && id >= oldest && !known.has(id));
    if (known.size < shown.length) this.findings.add('history', `${shown.length - known.size} orders are listed twice`);
    if (missing.length > 0) this.findings.add('history', `${missing.join()} are missing`);
    if (shown.some((id, index) => id > (shown[index - 1] ?? id))) this.findings.add('history', 'out of order');
  }
}
