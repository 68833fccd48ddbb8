/** Stores small secrets, such as keys, as securely as the device can. */
export interface SecureStore {
  /** Has to be awaited once before the store is used. */
  prepare(): Promise<void>;
  /** False where the device can't store secrets: they are then lost when the page is closed. */
  isLasting(): boolean;
  getItem(name: string): string | null;
  setItem(name: string, value: string): void;
}
