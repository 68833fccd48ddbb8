/** Where requests go while developer settings are on. */
export const HOST = { live: 'live', prelive: 'prelive', test: 'test', custom: 'custom' } as const;
export type HOST = keyof typeof HOST;

export type EventType = 'ready' | 'error' | 'stateChange' | 'applyChanges';

export type InitializationState = 'idle' | 'success' | 'failure';

/** Overridden feature flags by name. The value of a grouped flag is a record of its overridden keys. */
export interface FlagOverrides {
  [name: string]: boolean | number | string | FlagOverrides;
}

export interface DeveloperSettingsState {
  isEnabled: boolean;
  /** Empty until a host has been set. */
  host: HOST | '';
  flags: FlagOverrides;
  /** Where requests go while `host` is custom. */
  customBaseUrl: string;
}

/** The payload is the state for `stateChange`, and the error for `error`. */
export type DeveloperSettingsListener = (type: EventType, payload?: unknown) => void;

export interface DevSettingsStorage {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, text: string): Promise<unknown>;
  removeItem(key: string): unknown;
}
