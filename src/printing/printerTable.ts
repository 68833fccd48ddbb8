import type { PrinterDriverTable } from './types';

/** The drivers of this build, by the printers that they serve. It has none, so it finds no printer. */
export const printerTable: PrinterDriverTable = {};
