import type { PermissionStatus } from '@/platform/permissions/contract';

/** 0 is no, 1 is yes. */
type Flag = 0 | 1;
/** Left, centre, right. */
type Alignment = 0 | 1 | 2;

/** The bridge to Epson printers. The `add` functions fill a buffer, which `printBuffer` prints. */
export interface EpsonModule {
  getIsLocationEnabled(): Promise<boolean>;
  /**
   * Resolves to one line for each printer: its name, the target to connect to, and the target that earlier versions of the
   * app stored, if it was another one. They are separated by commas. Receipts can be printed during the search, which may
   * then end early.
   */
  startLookingForPrinter(): Promise<string>;
  connectPrinter(target: string): Promise<unknown>;
  disconnectPrinter(): Promise<unknown>;
  /** A height may be a fraction of a line. */
  addFeedLines(height: number): Promise<unknown>;
  setTextAlignment(align: Alignment): Promise<unknown>;
  setTextStyle(bold: Flag, underline: Flag, scale: number): Promise<unknown>;
  addTextLines(lines: string[]): Promise<unknown>;
  /** Adds an image that the module holds under this name. */
  addImage(name: string, width: number, height: number): Promise<unknown>;
  printBuffer(): Promise<unknown>;
}

/** Undefined, or a promise that rejects when the call failed. */
type CallResult = unknown;

/** The printer inside a Sunmi device. It executes the calls in order. */
export interface SunmiInnerModule {
  hasPrinter(): boolean | Promise<boolean>;
  setAlignmentNoWait(align: Alignment): CallResult;
  setFontSizeNoWait(size: number): CallResult;
  printOriginalTextNoWait(text: string): CallResult;
  printBitmapNoWait(pngInBase64: string, width: number, height: number): CallResult;
  sendRAWDataNoWait(bytesInBase64: string): CallResult;
}

/** A Sunmi printer paired over Bluetooth. It executes the calls in order. */
export interface SunmiExternalModule {
  isConnected(): Promise<boolean>;
  printerInit(): Promise<{ isSuccess: boolean; errorMessage?: string }>;
  disconnectPrinter(): CallResult;
  /** Selects one of the paired printers. Resolves to undefined when there is none. */
  setBTPrinter(): Promise<unknown>;
  connect(): Promise<boolean>;
  printText(text: string): CallResult;
  setBold(isBold: boolean): CallResult;
  setAlignMode(align: Alignment): CallResult;
  printBitmap(pngInBase64: string, width: number, height: number): CallResult;
  sendRawData(bytesInBase64: string): CallResult;
}

/** The permissions needed to find printers and to connect to them. The lists are empty where none are needed. */
interface PrinterPermissions {
  location: readonly string[];
  bluetooth: readonly string[];
  request(ids: readonly string[]): Promise<Record<string, PermissionStatus>>;
}

/** In builds without one of these modules, its printers are never found, and its other functions reject. */
export interface PrinterModules {
  Printer: EpsonModule;
  SunmiInnerPrinterModule: SunmiInnerModule;
  SunmiExternalPrinterModule: SunmiExternalModule;
  permissions: PrinterPermissions;
}
