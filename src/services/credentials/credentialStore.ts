import { config } from '@/config';
import { Messages } from '@/diagnostics/appLog/vocabulary';
import { logger } from '@/foundation/logger';
import { legacyMmkvStorage, mmkvStorage } from '@/foundation/storage';
import type { Credentials } from '@/rdx/session/types';

const key = config.credentialsKey;

const parseCredentials = (text: string): Credentials => {
  try {
    const { username, password } = JSON.parse(text);
    return { username: String(username ?? ''), password: String(password ?? '') };
  } catch {
    // The parser's own message would quote the text, and with it the password.
    throw new Error('The saved login cannot be read');
  }
};

const readBack = async () => {
  const text = await mmkvStorage.getItem(key);
  try {
    return text ? parseCredentials(text) : null;
  } catch {
    return { username: 'Parsing error', password: '' };
  }
};

/** Saves the login of a successful sign-in, for the login screen to offer it again. */
export const storeCredentials = async ({ username, password }: Credentials) => {
  try {
    await mmkvStorage.setItem(key, JSON.stringify({ username, password }));
    const saved = await readBack();
    const credentialsMmkv = { username: saved?.username || 'no', password: saved?.password ? 'yes' : 'no' };
    logger.info(Messages.credentialsStatus, { credentialsMmkv }, 'appLog');
  } catch (error) {
    logger.error('Error storing credentials', error, 'debug');
  }
};

/** Earlier versions saved the login in another store. It is copied from there when it is first read. */
const readSaved = async () => {
  const text = await mmkvStorage.getItem(key);
  if (text) return text;
  const formerText = legacyMmkvStorage.getString(key);
  if (formerText) await mmkvStorage.setItem(key, formerText);
  return formerText;
};

/** Resolves to the saved login, or to empty texts when there is none. */
export const retrieveCredentials = async (): Promise<Credentials> => {
  try {
    const text = await readSaved();
    if (text) return parseCredentials(text);
  } catch (error) {
    logger.error('Error retrieving credentials', error, 'debug');
  }
  return { username: '', password: '' };
};
