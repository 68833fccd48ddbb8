import { getDeviceBrand } from '@/foundation/device/deviceQueries';
import { createConsolePrinter } from './drivers/ConsolePrinter';
import { EpsonPrinter } from './drivers/EpsonPrinter';
import { SunmiExternalPrinter } from './drivers/SunmiExternalPrinter';
import { SunmiInnerPrinter } from './drivers/SunmiInnerPrinter';
import type { PrinterDriverTable } from './types';

/** A search lists the printers in this order. */
export const printerTable: PrinterDriverTable = {
  // Discards its output, because receipts contain personal data and must not be logged.
  Console: { enabled: false, printer: createConsolePrinter(() => {}) },
  Epson: { enabled: true, printer: EpsonPrinter },
  Sunmi: { enabled: getDeviceBrand() === 'SUNMI', printer: SunmiInnerPrinter },
  SunmiExternal: { enabled: true, printer: SunmiExternalPrinter },
};
