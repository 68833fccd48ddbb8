import type { PermissionStatus } from '@/platform/permissions/contract';

/** 0 is no, 1 is yes. */
type Flag = 0 | 1;
/** Left, centre, right. */
type Alignment = 0 | 1 | 2;

/** The bridge to Epson printers. What is added fills a buffer, which is then printed as a whole. */
export interface EpsonModule {
  getIsLocationEnabled(): Promise<boolean>;
  /**
   * The printer's name, a comma, and the target to connect to. Further printers stand on further lines. A receipt may be
   * printed while the search runs, and comes first: where the two can't go together, the search gives way.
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

/** Nothing when the call was taken over at once; otherwise a promise that fails when it was not. */
type HandedOver = unknown;

/** The printer inside a Sunmi device. It carries the calls out in their order. */
export interface SunmiInnerModule {
  hasPrinter(): boolean | Promise<boolean>;
  setAlignmentNoWait(align: Alignment): HandedOver;
  setFontSizeNoWait(size: number): HandedOver;
  printOriginalTextNoWait(text: string): HandedOver;
  printBitmapNoWait(pngInBase64: string, width: number, height: number): HandedOver;
  sendRAWDataNoWait(bytesInBase64: string): HandedOver;
}

/** A Sunmi printer paired over Bluetooth. It carries the calls out in their order. */
export interface SunmiExternalModule {
  isConnected(): Promise<boolean>;
  printerInit(): Promise<{ isSuccess: boolean; errorMessage?: string }>;
  disconnectPrinter(): HandedOver;
  /** Chooses among the paired printers; answers nothing when there is none. */
  setBTPrinter(): Promise<unknown>;
  connect(): Promise<boolean>;
  printText(text: string): HandedOver;
  setBold(isBold: boolean): HandedOver;
  setAlignMode(align: Alignment): HandedOver;
  printBitmap(pngInBase64: string, width: number, height: number): HandedOver;
  sendRawData(bytesInBase64: string): HandedOver;
}

/** What the platform must allow before printers can be found and reached. */
interface PrinterPermissions {
  /** Empty where there is nothing to allow. */
  location: readonly string[];
  bluetooth: readonly string[];
  /** Asks for all of them at once. */
  request(ids: readonly string[]): Promise<Record<string, PermissionStatus>>;
}

/** In a build without one of the modules, no printer of its kind is found, and whatever it is told to do fails. */
export interface PrinterModules {
  Printer: EpsonModule;
  SunmiInnerPrinterModule: SunmiInnerModule;
  SunmiExternalPrinterModule: SunmiExternalModule;
  permissions: PrinterPermissions;
}
