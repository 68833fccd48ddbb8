import type { PrinterModules } from './contract';
import { openPrintServer } from './openPrintServer';
import { createSoftwareEpson } from './softwareEpson';
import { createSoftwareSunmiExternal, createSoftwareSunmiInner } from './softwareSunmi';

// Pages can't reach real printers. The page's server may have simulated ones.
const server = openPrintServer('');

export const printerModules: PrinterModules = {
  Printer: createSoftwareEpson(server),
  SunmiInnerPrinterModule: createSoftwareSunmiInner(server),
  SunmiExternalPrinterModule: createSoftwareSunmiExternal(server),
  permissions: { location: [], bluetooth: [], request: async () => ({}) },
};
