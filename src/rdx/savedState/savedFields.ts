import {
  anyObject,
  bool,
  enumOf,
  headerText,
  int,
  intFrom,
  list,
  num,
  optional,
  orNull,
  record,
  type Schema,
  text,
} from '@/api/contract/schema';
import { isRecord } from '@/foundation/collections/guards';
import { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import { PrinterType } from '@/printing/types';
import type { AnalyticsSliceState } from '@/rdx/analytics/slice';
import type { AppVersionSliceState } from '@/rdx/appVersion/slice';
import type { PrinterSliceState } from '@/rdx/printer/slice';
import { sessionReducer } from '@/rdx/session/reducer';
import type { CredentialsSessionState, GenericSessionState, SessionSliceState } from '@/rdx/session/types';
import { forEachSetting, type SettingsSliceState } from '@/rdx/settings/slice';
import type { StartedOrdersSliceState } from '@/rdx/startedOrders/slice';
import { AppStates, type SystemSliceState } from '@/rdx/system/slice';
import { type Reading, readMembers, type SavedFields } from './readMembers';

const accountId: Schema = {
  getFallback: () => null,
  read: (value, context) =>
    value === null || typeof value === 'number' || typeof value === 'string' ? value : context.refuse('an id'),
};

/** The errors of the last run are not restored: the login screen would show them. */
const credentialsFields: SavedFields<Omit<CredentialsSessionState, 'authError' | 'abortAuthError'>> = {
  authRequestState: enumOf(NetworkRequestState),
  refreshToken: text,
  // A damaged one may contain characters with which no request can be sent.
  accessToken: headerText,
};

const genericFields: SavedFields<Omit<GenericSessionState, 'activeSessionType'>> = {
  userActivityTimestamp: num,
  userId: accountId,
  sessionId: text,
  providerIds: list(intFrom(1)),
  cityId: intFrom(1),
};

export const readSavedSession = (saved: unknown): Reading<SessionSliceState> => {
  const defaults = sessionReducer(undefined, { type: '' });
  const { credentials, generic } = isRecord(saved) ? saved : {};
  const tokens = readMembers(credentials, defaults.credentials, credentialsFields);
  const facts = readMembers(generic, defaults.generic, genericFields);
  return { state: { credentials: tokens.state, generic: facts.state }, lost: [...tokens.lost, ...facts.lost] };
};

const requestState = enumOf(NetworkRequestState);

/** Early versions saved printers without a type. The warm-up adds it. */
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
