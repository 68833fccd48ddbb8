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

const kindOf = (value: unknown) => (isRecord(value) ? 'record' : typeof value);

const kinds = new Map(Object.entries(createDefaultState()).map(([name, value]) => [name, kindOf(value)]));

/** The usable fields of a stored record. Fields unknown here stay, since a later version may have written them. */
const parseStoredSettings = (text: string): Partial<DeveloperSettingsState> => {
  const stored: unknown = JSON.parse(text);
  if (!isRecord(stored)) return {};
  return Object.fromEntries(
    Object.entries(stored).filter(([name, value]) => (kinds.get(name) ?? kindOf(value)) === kindOf(value)),
  );
};

/** Whether requests could go there. */
export const isBaseUrl = (text: string) => {
  try {
    const { protocol, hostname } = new URL(text);
    return /^https?:$/.test(protocol) && hostname !== '';
  } catch {
    return false;
  }
};

const STORAGE_KEY = '@developer-settings/state';

/** A copy in which the value stands at the path; the record itself is never changed, since others may hold it. */
const withValueAt = (
  record: FlagOverrides,
  [key = '', ...rest]: string[],
  value: FlagOverrides[string],
): FlagOverrides => {
  const inner = record[key];
  return { ...record, [key]: rest.length === 0 ? value : withValueAt(isRecord(inner) ? inner : {}, rest, value) };
};

/**
 * Points one device at another API host and overrides its feature flags. What is edited is applied as a whole, and holds
 * from the next start on: until then there is a session, whose tokens are no other platform's business.
 */
export class DeveloperSettingsService {
  private state = createDefaultState();
  private stateInUse = this.state;
  private initializationState: InitializationState = 'idle';
  private subscriptions: readonly DeveloperSettingsListener[] = [];
  private lastStep: Promise<void>;

  /** Ends when the stored settings are in place, or could not be read. */
  readonly loaded: Promise<void>;

  constructor(
    private readonly storage: DevSettingsStorage,
    initialHost?: HOST,
  ) {
    this.loaded = this.load().then(() => {
      if (!this.state.host && initialHost) this.setHost(initialHost);
      this.stateInUse = this.state;
      // What cannot be read is removed.
      if (this.initializationState === 'failure') this.save();
    });
    this.lastStep = this.loaded;
  }

  getInitializationState = () => this.initializationState;
  getIsEnabledState = () => this.state.isEnabled;
  getHost = () => this.state.host;
  getFlags = () => this.state.flags;
  getCustomBaseUrl = () => this.state.customBaseUrl;
  /** What holds in this run of the app, whatever is being edited. */
  getStateInUse = (): Readonly<DeveloperSettingsState> => this.stateInUse;

  setIsEnabledState = (isEnabled: boolean) => this.change({ isEnabled });
  setHost = (host: HOST) => this.change({ host });
  setCustomBaseUrl = (customBaseUrl: string) => this.change({ customBaseUrl });
  setFlagValue = (path: string, value: FlagOverrides[string]) =>
    this.change({ flags: withValueAt(this.state.flags, path.split('.'), value) });

  /** Saves what was edited. Whoever listens lets the app start anew with it. */
  applyChanges = () => {
    this.save();
    this.notify('applyChanges');
  };

  resetChanges = () => {
    this.state = createDefaultState();
    this.applyChanges();
  };

  /** The answer ends every subscription of that listener. */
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

  /** Saves run in turn, and each writes what holds by then, so the last change always has the last word. */
  private save() {
    const write = () => this.write();
    this.lastStep = this.lastStep.then(write, write).catch((error) => this.notify('error', error));
  }

  private async write() {
    if (this.state.isEnabled) await this.storage.setItem(STORAGE_KEY, JSON.stringify(this.state));
    else if (await this.storage.getItem(STORAGE_KEY)) await this.storage.removeItem(STORAGE_KEY);
  }
}
