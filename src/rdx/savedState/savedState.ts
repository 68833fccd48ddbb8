import { type Reducer, type Store, weakMapMemoize } from '@reduxjs/toolkit';
import { isRecord } from '@/foundation/collections/guards';
import { logger } from '@/foundation/logger';
import { legacyMmkvStorage, mmkvStorage } from '@/foundation/storage';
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

/** Keeps some slices from one run to the next, as a record with a text for each, and one that tells the version. */
const SAVED_AS = 'persist:root';
const VERSION = 2;

const reader =
  <State extends object>(reducer: Reducer<State>, fields: SavedFields<State>) =>
  (saved: unknown): Reading =>
    readMembers(saved, reducer(undefined, { type: '' }), fields);

/** The slices that are kept, and how each is read back; everything else begins anew. */
const readers = {
  session: readSavedSession,
  printer: reader(allReducers.printer, printerFields),
  system: reader(allReducers.system, systemFields),
  appVersion: reader(allReducers.appVersion, appVersionFields),
  analytics: reader(allReducers.analytics, analyticsFields),
  settings: reader(allReducers.settings, settingsFields),
  startedOrders: reader(allReducers.startedOrders, startedOrdersFields),
} satisfies Partial<Record<keyof RootState, (saved: unknown) => Reading>>;

const keptSlices = Object.keys(readers) as (keyof typeof readers)[];

const parse = (text: unknown): unknown => {
  try {
    return JSON.parse(String(text));
  } catch {
    return undefined;
  }
};

/** The first versions of the app kept their state in another store. */
const readFormerStore = () => {
  try {
    return legacyMmkvStorage.getString(SAVED_AS);
  } catch (error) {
    console.error('Failed to read from legacy storage instance:', error);
    return undefined;
  }
};

/** What is sound of the slices that the last run saved. The log tells what was odd about them. */
export const restoreState = (): Partial<RootState> => {
  const text = mmkvStorage.getString(SAVED_AS) || readFormerStore();
  if (!text) return {};
  const saved = parse(text);
  const texts = isRecord(saved) ? saved : Object.fromEntries(keptSlices.map((slice) => [slice, undefined]));
  const readings = keptSlices
    .filter((slice) => slice in texts)
    .map((slice) => ({ slice, ...readers[slice](parse(texts[slice])) }));

  const facts = parse(texts._persist);
  const version = isRecord(facts) ? facts.version : undefined;
  const lost = readings.flatMap(({ slice, lost }) => lost.map((name) => `${slice}.${name}`));
  if (lost.length > 0 || version !== VERSION) {
    // Names alone: a damaged value may be half a token.
    logger.error('The saved state is damaged or of another version; what is lost begins anew.', { lost, version });
  }
  return Object.fromEntries(readings.map(({ slice, state }) => [slice, state]));
};

/** Of a slice that did not change, the text is there already. */
const toText = weakMapMemoize((slice: object) => JSON.stringify(slice));

let save = () => {};

/** From now on, what changes of these slices is saved as soon as the work at hand is done: nothing ends the app before. */
export const saveChanges = ({ getState, subscribe }: Pick<Store<RootState>, 'getState' | 'subscribe'>) => {
  let saved = getState();
  save = () => {
    const state = getState();
    const hasChanged = keptSlices.some((slice) => state[slice] !== saved[slice]);
    // In any case: an old state would hold on to all that the screens have let go of since.
    saved = state;
    if (!hasChanged) return;
    const texts = Object.fromEntries(keptSlices.map((slice) => [slice, toText(state[slice])]));
    mmkvStorage.setMap(SAVED_AS, { ...texts, _persist: JSON.stringify({ version: VERSION }) });
  };
  subscribe(() => void Promise.resolve().then(save));
};

/** Comes before what must not leave the device twice: should the app end there, the next run knows of it. */
export const saveNow = () => save();
