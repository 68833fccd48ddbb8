import type { Reducer } from '@reduxjs/toolkit';
import { isRecord } from '@/foundation/collections/guards';
import { allReducers, persistedSlices, type RootState } from '@/rdx/allReducers';
import { type Reading, readMembers, type SavedFields } from './readMembers';
import { readSavedSession } from './readSavedSession';
import {
  analyticsFields,
  appVersionFields,
  printerFields,
  settingsFields,
  startedOrdersFields,
  systemFields,
} from './savedFields';

const reader =
  <State extends object>(reducer: Reducer<State>, fields: SavedFields<State>) =>
  (saved: unknown): Reading =>
    readMembers(saved, reducer(undefined, { type: '' }), fields);

const readers: Record<(typeof persistedSlices)[number], (saved: unknown) => Reading> = {
  session: readSavedSession,
  printer: reader(allReducers.printer, printerFields),
  system: reader(allReducers.system, systemFields),
  appVersion: reader(allReducers.appVersion, appVersionFields),
  analytics: reader(allReducers.analytics, analyticsFields),
  settings: reader(allReducers.settings, settingsFields),
  startedOrders: reader(allReducers.startedOrders, startedOrdersFields),
};

const parse = (text: unknown): unknown => {
  try {
    return JSON.parse(String(text));
  } catch {
    return undefined;
  }
};

const getVersion = (saved: unknown) => {
  const facts = isRecord(saved) ? parse(saved._persist) : undefined;
  return isRecord(facts) ? facts.version : undefined;
};

interface SavedState {
  state: Partial<RootState>;
  /** Names of what was damaged. */
  lost: string[];
  version: unknown;
}

/**
 * What the last run kept, as far as it is sound. The text is that of redux-persist: a record with a text for each slice,
 * and one for the version.
 */
export const readSavedState = (text: string): SavedState => {
  const saved = parse(text);
  const slices = isRecord(saved) ? saved : Object.fromEntries(persistedSlices.map((slice) => [slice, undefined]));
  const readings = persistedSlices
    .filter((slice) => slice in slices)
    .map((slice) => ({ slice, ...readers[slice](parse(slices[slice])) }));
  return {
    state: Object.fromEntries(readings.map(({ slice, state }) => [slice, state])),
    lost: readings.flatMap(({ slice, lost }) => lost.map((name) => `${slice}.${name}`)),
    version: getVersion(saved),
  };
};
