import { loadStorage } from './loadStorage';

/** The encrypted store of the app: tokens, the saved login, the persisted state. */
export const mmkvStorage = loadStorage({ enableEncryption: true });
