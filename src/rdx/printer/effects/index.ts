import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import { automaticReceiptsEpic } from './automaticReceiptsEpic';
import { pingActivePrinterEpic } from './pingActivePrinterEpic';
import { printFailedOperationsAppLogEpic, printSucceededOperationsAppLogEpic } from './printLogEpics';
import { printOrderReceiptEpic } from './printOrderReceiptEpic';
import { fixActivePrinterEpic, setPrintingEnabledInSettingsEpic } from './settingsEpics';
import { startPrintersDiscoveryEpic } from './startPrintersDiscoveryEpic';

export const printerEpics: AppEpic = combineEpics(
  startPrintersDiscoveryEpic,
  setPrintingEnabledInSettingsEpic,
  pingActivePrinterEpic,
  printOrderReceiptEpic,
  automaticReceiptsEpic,
  printSucceededOperationsAppLogEpic,
  printFailedOperationsAppLogEpic,
  fixActivePrinterEpic,
);
