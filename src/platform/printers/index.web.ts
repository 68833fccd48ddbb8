import type { PrinterModules } from './contract';
import { openPrintServer } from './openPrintServer';
import { createSoftwareEpson } from './softwareEpson';
import { createSoftwareSunmiExternal, createSoftwareSunmiInner } from './softwareSunmi';

// A page reaches no real printer. Where it came from, there may be some made of software.
const server = openPrintServer('');

export const printerModules: PrinterModules = {
  Printer: createSoftwareEpson(server),
  SunmiInnerPrinterModule: createSoftwareSunmiInner(server),
  SunmiExternalPrinterModule: createSoftwareSunmiExternal(server),
  permissions: { location: [], bluetooth: [], request: async () => ({}) },
};
