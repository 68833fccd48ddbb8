/** Texts by key, read and written synchronously. */
export interface TextStore {
  /** Throws when the stored text is damaged. */
  getString(key: string): string | undefined;
  /** Throws when the storage is full; the text can then only be read until the app ends. */
  set(key: string, text: string): void;
  remove(key: string): void;
  addOnValueChangedListener(listener: (key: string) => void): { remove(): void };
}

export interface StoreSettings {
  id: string;
  /** 64 hexadecimal digits. Without a key, texts are kept as they are. */
  encryptionKey?: string;
}

export interface EncryptedStores {
  open(settings: StoreSettings): TextStore;
  /** Whether the device holds anything under this id. */
  exists(id: string): boolean;
  delete(id: string): void;
}
