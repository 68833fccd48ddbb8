import type { EpsonModule, SunmiExternalModule, SunmiInnerModule } from './contract';

const refuse = async (): Promise<never> => {
  throw new Error('This build has no module for such printers');
};
const no = async () => false;

export const missingEpson: EpsonModule = {
  getIsLocationEnabled: refuse,
  startLookingForPrinter: refuse,
  connectPrinter: refuse,
  disconnectPrinter: refuse,
  addFeedLines: refuse,
  setTextAlignment: refuse,
  setTextStyle: refuse,
  addTextLines: refuse,
  addImage: refuse,
  printBuffer: refuse,
};

export const missingSunmiInner: SunmiInnerModule = {
  hasPrinter: () => false,
  setAlignmentNoWait: refuse,
  setFontSizeNoWait: refuse,
  printOriginalTextNoWait: refuse,
  printBitmapNoWait: refuse,
  sendRAWDataNoWait: refuse,
};

export const missingSunmiExternal: SunmiExternalModule = {
  isConnected: no,
  printerInit: refuse,
  disconnectPrinter: refuse,
  setBTPrinter: async () => undefined,
  connect: no,
  printText: refuse,
  setBold: refuse,
  setAlignMode: refuse,
  printBitmap: refuse,
  sendRawData: refuse,
};
