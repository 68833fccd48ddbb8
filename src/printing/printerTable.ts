import type { PrinterDriverTable } from './types';

/** The drivers of the printers that this build can reach. */
export const printerTable: PrinterDriverTable = {};
