import type { PersistedState } from 'redux-persist';
import { logger } from '@/foundation/logger';
import { legacyMmkvStorage, mmkvStorage } from '@/foundation/storage';
import { readSavedState } from '@/rdx/savedState/readSavedState';

const STORED_AS = 'persist:root';

/** Of the state that this app saves. */
export const STATE_VERSION = 2;

const keep = async (text: string) => {
  try {
    await mmkvStorage.setItem(STORED_AS, text);
  } catch (error) {
    // The state serves all the same, and is saved with its next change.
    console.warn('Failed to migrate legacy data to new storage:', error);
  }
};

/** Earlier versions kept the state in another store; it moves over once. */
const takeOverFormerState = async () => {
  try {
    const text = await legacyMmkvStorage.getItem(STORED_AS);
    if (text) await keep(text);
    return text;
  } catch (error) {
    console.error('Failed to read from legacy storage instance:', error);
    return null;
  }
};

/** What is sound of the state that the last run kept; nothing when it kept none. The log tells what was odd about it. */
export const getStoredState = async (): Promise<PersistedState> => {
  const text = (await mmkvStorage.getItem(STORED_AS)) ?? (await takeOverFormerState());
  if (!text) return undefined;
  const { state, lost, version } = readSavedState(text);
  if (lost.length > 0 || version !== STATE_VERSION) {
    // Names alone: a damaged value may be half a token.
    logger.error('The saved state is damaged or of another version; what is lost begins anew.', { lost, version });
  }
  return state as PersistedState;
};
