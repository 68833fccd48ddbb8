import { getDeviceBrand } from '@/foundation/device/deviceQueries';
import { createConsolePrinter } from './drivers/ConsolePrinter';
import { EpsonPrinter } from './drivers/EpsonPrinter';
import { SunmiExternalPrinter } from './drivers/SunmiExternalPrinter';
import { SunmiInnerPrinter } from './drivers/SunmiInnerPrinter';
import type { PrinterDriverTable } from './types';

/** Searches find printers in this order. */
export const printerTable: PrinterDriverTable = {
  // Receipts name clients: they belong in no log.
  Console: { enabled: false, printer: createConsolePrinter(() => {}) },
  Epson: { enabled: true, printer: EpsonPrinter },
  Sunmi: { enabled: getDeviceBrand() === 'SUNMI', printer: SunmiInnerPrinter },
  SunmiExternal: { enabled: true, printer: SunmiExternalPrinter },
};
