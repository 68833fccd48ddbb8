import { combineEpics } from '@/foundation/effects/combineEpics';
import { automaticReceiptsEpic } from './automaticReceiptsEpic';
import {
  fixActivePrinterEpic,
  pingActivePrinterEpic,
  setPrintingEnabledInSettingsEpic,
  startPrintersDiscoveryEpic,
} from './printerDiscoveryEpics';
import {
  printFailedOperationsAppLogEpic,
  printOrderReceiptEpic,
  printSucceededOperationsAppLogEpic,
} from './printOrderReceiptEpic';

export const printerEpics = combineEpics(
  startPrintersDiscoveryEpic,
  setPrintingEnabledInSettingsEpic,
  pingActivePrinterEpic,
  printOrderReceiptEpic,
  automaticReceiptsEpic,
  printSucceededOperationsAppLogEpic,
  printFailedOperationsAppLogEpic,
  fixActivePrinterEpic,
);
