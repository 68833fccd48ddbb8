import type { PersistedState } from 'redux-persist';
import { getStoredState as readState } from 'redux-persist';
import { logger } from '@/foundation/logger';
import { legacyMmkvStorage, mmkvStorage } from '@/foundation/storage';

type Config = Parameters<typeof readState>[0];
type StoredState = Record<string, unknown>;

const STORED_AS = 'persist:root';

const isRecord = (value: unknown): value is StoredState =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Leaves out slices that are no records any more: the app would trip over them at its first step. */
const dropDamagedSlices = (state: StoredState) => {
  const entries = Object.entries(state);
  const sound = entries.filter(([, slice]) => isRecord(slice));
  if (sound.length < entries.length) logger.error('Parts of the saved state are damaged and begin anew.');
  return Object.fromEntries(sound);
};

/** Earlier versions kept the state in another store; it moves over once. */
const takeOverFormerState = async (config: Config) => {
  const text = await legacyMmkvStorage.getItem(STORED_AS);
  if (!text) return undefined;
  try {
    await mmkvStorage.setItem(STORED_AS, text);
  } catch (error) {
    // Even then the new store answers it until the app ends.
    console.warn('Failed to migrate legacy data to new storage:', error);
  }
  return readState(config);
};

/** The state kept from the last run; nothing when there is none or it cannot be read. */
export const getStoredState = async (config: Config): Promise<PersistedState> => {
  let state: unknown;
  try {
    state = await readState(config);
  } catch (error) {
    logger.error('The saved state cannot be read; the app begins anew.', error);
    return undefined;
  }
  try {
    state ??= await takeOverFormerState(config);
  } catch (error) {
    console.error('Failed to read from legacy storage instance:', error);
  }
  return isRecord(state) ? (dropDamagedSlices(state) as PersistedState) : undefined;
};
