import type { Sandbox } from '../../../sandbox/startSandbox';
import { openPrintServer } from '../../../src/platform/printers/openPrintServer';
import { createSoftwareEpson } from '../../../src/platform/printers/softwareEpson';
import { createSoftwareSunmiInner } from '../../../src/platform/printers/softwareSunmi';
import type { PrintersInReach } from '../native/tablet';

/** The sandbox's printers, for the scripted libraries to print on. */
export const reachPrinters = ({ url, operator }: Pick<Sandbox, 'url' | 'operator'>): PrintersInReach => {
  const server = openPrintServer(url);
  return {
    epson: createSoftwareEpson(server),
    sunmi: createSoftwareSunmiInner(server),
    readStatus: (target) => operator.readPrinters().find((one) => one.target === target)?.status ?? 'off',
  };
};
