import { logger } from '@/foundation/logger';
import type { TextStore } from '@/platform/encryptedStore/contract';
import { createMemoryStore } from '@/platform/encryptedStore/createMemoryStore';

/**
 * Wraps a synchronous store. Damaged entries count as missing. Values for which there is no space left can still be read
 * until the app ends; only `setItem` rejects then, because its callers wait for the result.
 */
export class MMKVCompatibilityWrapper {
  /** Damage is logged only once, and a full store once each time it happens. */
  private isDamageLogged = false;
  private isFull = false;

  private store: TextStore;
  /** Everything that was saved since the start; undefined if the store is open. */
  private unsaved?: Map<string, string>;

  /** Never throws: if the store can't be opened, data is only kept in memory until `reopen` succeeds. */
  constructor(private readonly open: () => TextStore) {
    try {
      this.store = open();
    } catch (error) {
      logger.error('The store cannot be opened; data is only kept in memory.', error);
      this.unsaved = new Map();
      this.store = createMemoryStore(this.unsaved);
    }
  }

  isOpen() {
    return !this.unsaved;
  }

  /**
   * Returns whether the store can be opened now. What was saved since the start then replaces its data, or, without
   * `shouldReplaceData`, that data stays for the next start.
   */
  reopen(shouldReplaceData: boolean) {
    try {
      const store = this.open();
      if (!shouldReplaceData) return true;
      for (const [key, text] of this.unsaved ?? []) store.set(key, text);
      this.store = store;
      this.unsaved = undefined;
      return true;
    } catch {
      return false;
    }
  }

  getString(key: string) {
    try {
      return this.store.getString(key);
    } catch (error) {
      if (!this.isDamageLogged) logger.error('Saved data is damaged and counts as absent.', error);
      this.isDamageLogged = true;
      return undefined;
    }
  }

  setString(key: string, text: string) {
    try {
      this.write(key, text);
    } catch {
      // `write` has logged the error, and the value can be read until the app ends.
    }
  }

  getBool(key: string) {
    const value = this.parse(key);
    return typeof value === 'boolean' ? value : undefined;
  }

  setBool(key: string, value: boolean) {
    this.setString(key, JSON.stringify(value));
  }

  getInt(key: string) {
    const value = this.parse(key);
    return typeof value === 'number' ? value : undefined;
  }

  setInt(key: string, value: number) {
    this.setString(key, JSON.stringify(value));
  }

  getArray(key: string): unknown {
    return this.parse(key);
  }

  setArray(key: string, value: readonly unknown[]) {
    this.setString(key, JSON.stringify(value));
  }

  getMap(key: string): unknown {
    return this.parse(key);
  }

  setMap(key: string, value: object) {
    this.setString(key, JSON.stringify(value));
  }

  async getItem(key: string) {
    return this.getString(key) || null;
  }

  async setItem(key: string, text: string) {
    this.write(key, text);
  }

  removeItem(key: string) {
    this.store.remove(key);
  }

  addOnValueChangedListener(listener: (key: string) => void) {
    return this.store.addOnValueChangedListener(listener);
  }

  private write(key: string, text: string) {
    try {
      this.store.set(key, text);
      this.isFull = false;
    } catch (error) {
      if (!this.isFull) logger.error('The device has no room left to save data.', error);
      this.isFull = true;
      throw error;
    }
  }

  private parse(key: string): unknown {
    try {
      return JSON.parse(this.getString(key) || 'null') ?? undefined;
    } catch {
      return undefined;
    }
  }
}
