import { isRecord } from '@/foundation/collections/guards';
import type {
  DeveloperSettingsListener,
  DeveloperSettingsState,
  DevSettingsStorage,
  EventType,
  FlagOverrides,
  HOST,
  InitializationState,
} from './types';

const createDefaultState = (): DeveloperSettingsState => ({
  isEnabled: false,
  host: '',
  flags: {},
  customBaseUrl: '',
});

const getType = (value: unknown) => (isRecord(value) ? 'record' : typeof value);

const fieldTypes = new Map(Object.entries(createDefaultState()).map(([name, value]) => [name, getType(value)]));

/** Returns the valid fields of a stored record. Unknown fields are kept, since a later version may have written them. */
const parseStoredSettings = (text: string): Partial<DeveloperSettingsState> => {
  const stored: unknown = JSON.parse(text);
  if (!isRecord(stored)) return {};
  return Object.fromEntries(
    Object.entries(stored).filter(([name, value]) => (fieldTypes.get(name) ?? getType(value)) === getType(value)),
  );
};

/** True for addresses that requests can be sent to. */
export const isBaseUrl = (text: string) => {
  try {
    const { protocol, hostname } = new URL(text);
    return /^https?:$/.test(protocol) && hostname !== '';
  } catch {
    return false;
  }
};

const STORAGE_KEY = '@developer-settings/state';

/** Returns a copy of the record with the value at the path. The record itself is never changed. */
const withValueAt = (
  record: FlagOverrides,
  [key = '', ...rest]: string[],
  value: FlagOverrides[string],
): FlagOverrides => {
  const inner = record[key];
  return { ...record, [key]: rest.length === 0 ? value : withValueAt(isRecord(inner) ? inner : {}, rest, value) };
};

/**
 * Lets developers switch a device to another API host, and override its feature flags. Edits only take effect at the next
 * start, so that the tokens of the current session are never sent to another host.
 */
export class DeveloperSettingsService {
  private state = createDefaultState();
  private stateInUse = this.state;
  private initializationState: InitializationState = 'idle';
  private subscriptions: readonly DeveloperSettingsListener[] = [];
  private lastSave: Promise<void>;

  /** Resolves when the stored settings have been loaded, or could not be read. */
  readonly loaded: Promise<void>;

  constructor(
    private readonly storage: DevSettingsStorage,
    initialHost?: HOST,
  ) {
    this.loaded = this.load().then(() => {
      if (!this.state.host && initialHost) this.setHost(initialHost);
      this.stateInUse = this.state;
      // Removes the unreadable settings from the storage.
      if (this.initializationState === 'failure') this.save();
    });
    this.lastSave = this.loaded;
  }

  getInitializationState = () => this.initializationState;
  getIsEnabledState = () => this.state.isEnabled;
  getHost = () => this.state.host;
  getFlags = () => this.state.flags;
  getCustomBaseUrl = () => this.state.customBaseUrl;
  /** The settings with which the app was started, without later edits. */
  getStateInUse = (): Readonly<DeveloperSettingsState> => this.stateInUse;

  setIsEnabledState = (isEnabled: boolean) => this.change({ isEnabled });
  setHost = (host: HOST) => this.change({ host });
  setCustomBaseUrl = (customBaseUrl: string) => this.change({ customBaseUrl });
  setFlagValue = (path: string, value: FlagOverrides[string]) =>
    this.change({ flags: withValueAt(this.state.flags, path.split('.'), value) });

  /** Saves the edits. A listener then restarts the app. */
  applyChanges = () => {
    this.save();
    this.notify('applyChanges');
  };

  resetChanges = () => {
    this.state = createDefaultState();
    this.applyChanges();
  };

  /** Returns a function that removes all subscriptions of the listener. */
  subscribe = (listener: DeveloperSettingsListener) => {
    this.subscriptions = [...this.subscriptions, listener];
    return () => {
      this.subscriptions = this.subscriptions.filter((other) => other !== listener);
    };
  };

  private change(changes: Partial<typeof this.state>) {
    this.state = { ...this.state, ...changes };
    this.notify('stateChange', this.state);
  }

  private notify(type: EventType, payload?: unknown) {
    for (const listener of this.subscriptions) listener(type, payload);
  }

  private async load() {
    try {
      const text = await this.storage.getItem(STORAGE_KEY);
      if (text) this.state = { ...this.state, ...parseStoredSettings(text) };
      this.initializationState = 'success';
      this.notify('ready');
    } catch (error) {
      this.initializationState = 'failure';
      this.notify('error', error);
    }
  }

  /** Saves run one after another, and each writes the current state. So the last change is always the one that is stored. */
  private save() {
    const write = () => this.write();
    this.lastSave = this.lastSave.then(write, write).catch((error) => this.notify('error', error));
  }

  private async write() {
    if (this.state.isEnabled) await this.storage.setItem(STORAGE_KEY, JSON.stringify(this.state));
    else if (await this.storage.getItem(STORAGE_KEY)) await this.storage.removeItem(STORAGE_KEY);
  }
}
