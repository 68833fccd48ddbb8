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

export const PrinterStatus = { ok: 'ok', failed: 'failed', missedPermissions: 'missedPermissions' } as const;
export type PrinterStatus = keyof typeof PrinterStatus;

export const HorizontalAlign = { left: 'left', right: 'right', center: 'center' } as const;
export type HorizontalAlign = keyof typeof HorizontalAlign;

export interface PrinterInfo {
  /** Shown to staff. */
  name: string;
  /** The driver's handle of this printer. */
  identifier: string;
  type: PrinterType;
}

/** How wide a printer's paper is, and what can stand on it. */
export interface PrinterLayoutSettings {
  charactersPerLine: number;
  /** Of large text. Left out, as many as fit when each is `largeTextScale` characters wide. */
  largeCharactersPerLine?: number;
  largeTextScale: number;
  hasRoundedBubbleCorners: boolean;
  hasImageSupport: boolean;
  hasBottomMargin?: boolean;
  /** The logo is sent with each receipt; other printers hold it themselves. */
  hasEncodedLogo?: boolean;
}

export interface TextPayload {
  /** Each text is a line; line breaks in it begin further ones. */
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
  /** The printer holds the image under this name. */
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
 * Speaks to the printers of one kind. Once the signal of a ping or print is aborted, its time is over: the printer is
 * let go at once and gets nothing more of that job.
 */
export interface PrinterDriver {
  /** Fails when there is no printer of this kind. */
  startDiscovery(): Promise<PrinterInfo[]>;
  getLayoutSettings(): PrinterLayoutSettings;
  /** Never fails. */
  ping(printer: PrinterInfo, signal: AbortSignal): Promise<PrinterStatus>;
  /** Ends when the printer has taken over the whole job. */
  print(printer: PrinterInfo, operations: ReceiptOperation[], signal: AbortSignal): Promise<void>;
}

export type PrinterDriverTable = Record<PrinterType, { enabled: boolean; printer: PrinterDriver }>;
