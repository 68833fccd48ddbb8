import { type Reducer, type Store, weakMapMemoize } from '@reduxjs/toolkit';
import { isRecord } from '@/foundation/collections/guards';
import { logger } from '@/foundation/logger';
import { legacyMmkvStorage, loadStorage, mmkvStorage } from '@/foundation/storage';
import { allReducers, type RootState } from '@/rdx/allReducers';
import { type Reading, readMembers, type SavedFields } from './readMembers';
import {
  analyticsFields,
  appVersionFields,
  printerFields,
  readSavedSession,
  settingsFields,
  startedOrdersFields,
  systemFields,
} from './savedFields';

// Some slices are saved between runs. They are stored as a record with a JSON text for each slice, and one with the version.
const SAVED_AS = 'persist:root';
const VERSION = 2;
const FACTS = { _persist: JSON.stringify({ version: VERSION }) };

const reader =
  <State extends object>(reducer: Reducer<State>, fields: SavedFields<State>) =>
  (saved: unknown): Reading =>
    readMembers(saved, reducer(undefined, { type: '' }), fields);

/** The slices that are saved, with the function that reads each. All others start with their initial state. */
const readers = {
  session: readSavedSession,
  printer: reader(allReducers.printer, printerFields),
  system: reader(allReducers.system, systemFields),
  appVersion: reader(allReducers.appVersion, appVersionFields),
  analytics: reader(allReducers.analytics, analyticsFields),
  settings: reader(allReducers.settings, settingsFields),
  startedOrders: reader(allReducers.startedOrders, startedOrdersFields),
} satisfies Partial<Record<keyof RootState, (saved: unknown) => Reading>>;

const savedSlices = Object.keys(readers) as (keyof typeof readers)[];

const parse = (text: unknown): unknown => {
  try {
    return JSON.parse(String(text));
  } catch {
    return undefined;
  }
};

/** The first versions of the app saved their state in another store. */
const readLegacyStore = () => {
  try {
    return legacyMmkvStorage.getString(SAVED_AS);
  } catch (error) {
    console.error('Failed to read from legacy storage instance:', error);
    return undefined;
  }
};

/** Returns the slices that the last run saved, without their damaged members, which are logged. */
export const restoreState = (): Partial<RootState> => {
  const text = mmkvStorage.getString(SAVED_AS) || readLegacyStore();
  if (!text) return {};
  const saved = parse(text);
  const texts = isRecord(saved) ? saved : Object.fromEntries(savedSlices.map((slice) => [slice, undefined]));
  const readings = savedSlices
    .filter((slice) => slice in texts)
    .map((slice) => ({ slice, ...readers[slice](parse(texts[slice])) }));

  const facts = parse(texts._persist);
  const version = isRecord(facts) ? facts.version : undefined;
  const lost = readings.flatMap(({ slice, lost }) => lost.map((name) => `${slice}.${name}`));
  if (lost.length > 0 || version !== VERSION) {
    // Only logs the names, because a damaged value may contain part of a token.
    logger.error('The saved state is damaged or of another version; what is lost begins anew.', { lost, version });
  }
  return Object.fromEntries(readings.map(({ slice, state }) => [slice, state]));
};

/** Memoized, so that slices that haven't changed aren't converted again. */
const toText = weakMapMemoize((slice: object) => JSON.stringify(slice));

let save = () => {};

/** Saves the slices after each change, as soon as the current code has run: before Android can end the app. */
export const saveChanges = ({ getState, subscribe }: Pick<Store<RootState>, 'getState' | 'subscribe'>) => {
  let saved = getState();
  save = () => {
    const state = getState();
    const hasChanged = savedSlices.some((slice) => state[slice] !== saved[slice]);
    // Updated in any case, because an old state would keep data in memory that is no longer needed.
    saved = state;
    if (!hasChanged) return;
    const texts = Object.fromEntries(savedSlices.map((slice) => [slice, toText(state[slice])]));
    mmkvStorage.setMap(SAVED_AS, { ...texts, ...FACTS });
  };
  subscribe(() => void Promise.resolve().then(save));
};

/** Call this before sending something that must not be sent twice, so that the next run knows about it even if the app ends. */
export const saveNow = () => save();

/**
 * For a run that started without the saved state, because the store couldn't be opened. Returns whether the next run can open it.
 * `session` then replaces the saved one.
 */
export const prepareNextRun = (session?: RootState['session']) => {
  const storage = loadStorage({ enableEncryption: true });
  const saved = storage.getMap(SAVED_AS);
  if (session) storage.setMap(SAVED_AS, { ...(isRecord(saved) && saved), session: toText(session), ...FACTS });
  return storage.isOpen;
};
