import { anyObject, bool, enumOf, int, list, num, optional, orNull, record, text } from '@/api/contract/schema';
import { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import { PrinterType } from '@/printing/types';
import type { AnalyticsSliceState } from '@/rdx/analytics/slice';
import type { AppVersionSliceState } from '@/rdx/appVersion/slice';
import type { PrinterSliceState } from '@/rdx/printer/slice';
import { forEachSetting, type SettingsSliceState } from '@/rdx/settings/slice';
import type { StartedOrdersSliceState } from '@/rdx/startedOrders/slice';
import { AppStates, type SystemSliceState } from '@/rdx/system/slice';
import type { SavedFields } from './readMembers';

const requestState = enumOf(NetworkRequestState);

/** Early versions kept printers without their type; the warm-up adds it. */
const printer = record({ name: text, identifier: text, type: optional(enumOf(PrinterType)) });

export const printerFields: SavedFields<PrinterSliceState> = {
  enabledInSettings: bool,
  automaticPrinting: bool,
  categoryNamePrinting: bool,
  enableOptionPrefix: bool,
  discoveredPrinters: list(printer),
  activePrinter: printer,
  discoveryRequestState: requestState,
  printingRequestState: requestState,
  unfinishedReceipts: int,
  owedReceipts: list(text),
  printedReceipts: list(text),
  discoveryRequestFailureReason: orNull(text),
};

export const systemFields: SavedFields<SystemSliceState> = {
  currentState: orNull(enumOf(AppStates)),
  becomeInactiveTimestamp: num,
  serialNumber: orNull(text),
  blobRegistryInfo: anyObject,
  latestMemorySnapshot: anyObject,
  criticalSettingsChangeTimestamp: orNull(num),
  criticalSettingsRestartTimestamp: num,
  applicationStartTime: num,
  isUIMounted: bool,
  lastUserActivity: num,
  deviceName: text,
  isPermissionsReminderVisible: bool,
  localTimeMinusServerTimeSeconds: orNull(num),
  serverTimeSeconds: orNull(num),
  shouldSkipProviderCacheAfterRestart: bool,
  isClosingApp: bool,
};

export const appVersionFields: SavedFields<AppVersionSliceState> = {
  installedAppVersion: text,
  otaUpdateVersion: text,
};

const events = list(record({ type: text }));

export const analyticsFields: SavedFields<AnalyticsSliceState> = {
  queueSize: int,
  enqueuedEvents: events,
  eventBatch: record({ events }),
};

export const settingsFields: SavedFields<SettingsSliceState> = forEachSetting(() => bool);

export const startedOrdersFields: SavedFields<StartedOrdersSliceState> = { orderIds: list(text) };
