import { Faults } from './operator/Faults';
import { RequestLog } from './operator/RequestLog';
import { Printers } from './printers/Printers';
import { Reports } from './reports/Reports';
import { type Clock, Platform } from './state/Platform';

/** Everything that belongs to one sandbox: the platform itself, and what its operator watches and controls. */
export interface SandboxContext {
  clock: Clock;
  platform: Platform;
  log: RequestLog;
  faults: Faults;
  printers: Printers;
  reports: Reports;
}

export const createContext = (clock: Clock): SandboxContext => ({
  clock,
  platform: new Platform(clock),
  log: new RequestLog(),
  faults: new Faults(),
  printers: new Printers(clock),
  reports: new Reports(clock),
});
