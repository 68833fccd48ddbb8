import { Faults } from './operator/Faults';
import { RequestLog } from './operator/RequestLog';
import { Printers } from './printers/Printers';
import { Reports } from './reports/Reports';
import { type Clock, Platform } from './state/Platform';

/** What one sandbox consists of: the platform, and what its operator watches and spoils. */
export interface Desk {
  clock: Clock;
  platform: Platform;
  log: RequestLog;
  faults: Faults;
  printers: Printers;
  reports: Reports;
}

export const openDesk = (clock: Clock): Desk => ({
  clock,
  platform: new Platform(clock),
  log: new RequestLog(),
  faults: new Faults(),
  printers: new Printers(clock),
  reports: new Reports(clock),
});
