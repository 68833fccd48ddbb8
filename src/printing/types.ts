/** The types of printers. Each has its own driver. */
export const PrinterType = {
  Epson: 'Epson',
  /** Built into a Sunmi device. */
  Sunmi: 'Sunmi',
  /** A Sunmi printer that is connected over Bluetooth. */
  SunmiExternal: 'SunmiExternal',
  /** Writes receipts as plain text. */
  Console: 'Console',
} as const;
export type PrinterType = keyof typeof PrinterType;

export const PrinterStatus = { ok: 'ok', failed: 'failed', missedPermissions: 'missedPermissions' } as const;
export type PrinterStatus = keyof typeof PrinterStatus;

export const HorizontalAlign = { left: 'left', right: 'right', center: 'center' } as const;
export type HorizontalAlign = keyof typeof HorizontalAlign;

export interface PrinterInfo {
  /** Shown to staff. */
  name: string;
  /** The id by which the driver finds the printer. */
  identifier: string;
  /** The id by which earlier versions of the app stored this printer. */
  formerIdentifier?: string;
  type: PrinterType;
}

/** The width of a printer's paper, and what the printer supports. */
export interface PrinterLayoutSettings {
  charactersPerLine: number;
  /** For large text. By default `charactersPerLine` divided by `largeTextScale`. */
  largeCharactersPerLine?: number;
  largeTextScale: number;
  hasRoundedBubbleCorners: boolean;
  hasImageSupport: boolean;
  hasBottomMargin?: boolean;
  /** The logo is sent with each receipt. Other printers know it by its name. */
  hasEncodedLogo?: boolean;
}

export interface TextPayload {
  /** Each text is a line, and is split at its line breaks. */
  text: string | string[];
  align: HorizontalAlign;
  bold: boolean;
  /** 1 is normal, 2 large, 3 a title. */
  scale: number;
  underline: boolean;
}

interface ImageSize {
  /** In dots. */
  width: number;
  height: number;
  align: HorizontalAlign;
}

export interface ImagePayload extends ImageSize {
  /** The name by which the printer's module knows the image. */
  name: string;
}

export interface ImageDataPayload extends ImageSize {
  /** A PNG in Base64. */
  encodedData: string;
}

/** One step of a print job. */
export type ReceiptOperation =
  | { type: 'feedLine'; payload: { /** In lines; may be a fraction. */ height: number } }
  | { type: 'addText'; payload: TextPayload }
  | { type: 'addImage'; payload: ImagePayload }
  | { type: 'addImageData'; payload: ImageDataPayload };

export type OperationType = ReceiptOperation['type'];

/**
 * Controls the printers of one type. When the signal of a ping or print is aborted, the job has timed out: the driver
 * disconnects at once and sends nothing more.
 */
export interface PrinterDriver {
  /** Rejects when there is no printer of this type. */
  startDiscovery(): Promise<PrinterInfo[]>;
  getLayoutSettings(printer: PrinterInfo): PrinterLayoutSettings;
  /** Never rejects. */
  ping(printer: PrinterInfo, signal: AbortSignal): Promise<PrinterStatus>;
  /** Resolves when the printer has received the whole job. */
  print(printer: PrinterInfo, operations: ReceiptOperation[], signal: AbortSignal): Promise<void>;
}

export type PrinterDriverTable = Record<PrinterType, { enabled: boolean; printer: PrinterDriver }>;
