/** Kinds of printers; each has a driver of its own. */
export const PrinterType = {
  Epson: 'Epson',
  /** Built into a Sunmi device. */
  Sunmi: 'Sunmi',
  /** A Sunmi printer reached over Bluetooth. */
  SunmiExternal: 'SunmiExternal',
  /** Writes receipts as plain text. */
  Console: 'Console',
} as const;
export type PrinterType = keyof typeof PrinterType;

export interface PrinterInfo {
  /** Shown to staff. */
  name: string;
  /** The driver's handle of this printer. */
  identifier: string;
  type: PrinterType;
}

export interface PrinterDriver {
  /** Looks for printers of its kind; fails when there is none. */
  startDiscovery(): Promise<PrinterInfo[]>;
}

export type PrinterDriverTable = Partial<Record<PrinterType, { enabled: boolean; printer: PrinterDriver }>>;
