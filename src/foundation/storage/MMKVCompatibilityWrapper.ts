import { logger } from '@/foundation/logger';
import type { TextStore } from '@/platform/encryptedStore/contract';

/**
 * Wraps a synchronous store. Damaged entries count as missing. Values for which there is no space left can still be read
 * until the app ends; only `setItem` rejects then, because its callers wait for the result.
 */
export class MMKVCompatibilityWrapper {
  /** Damage is logged only once, and a full store once each time it happens. */
  private isDamageLogged = false;
  private isFull = false;

  constructor(
    private readonly store: TextStore,
    /** False if the device's store couldn't be opened, and this one only lasts until the app ends. */
    readonly isOpen = true,
  ) {}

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
