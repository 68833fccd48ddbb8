/** Keeps small secrets, such as keys, as well as the device can. */
export interface SecureStore {
  /** Awaited once, before anything else is asked of the store. */
  prepare(): Promise<void>;
  /** False where the device can keep no secret: what is set lasts as long as the page. */
  isLasting(): boolean;
  getItem(name: string): string | null;
  setItem(name: string, value: string): void;
}
