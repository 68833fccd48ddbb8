import { isRecord } from '@/foundation/collections/guards';
import { isBaseUrl } from './isBaseUrl';
import { createDefaultState, parseStoredSettings } from './parseStoredSettings';
import type {
  DeveloperSettingsListener,
  DevSettingsStorage,
  EventType,
  FlagOverrides,
  HOST,
  InitializationState,
} from './types';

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
 * Points one device at another API host and overrides its feature flags. The record is stored only while the settings
 * are on. Setters tell their listeners at once and save in the background.
 */
export class DeveloperSettingsService {
  private state = createDefaultState();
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
    });
    this.lastStep = this.loaded;
  }

  getInitializationState = () => this.initializationState;
  getIsEnabledState = () => this.state.isEnabled;
  getHost = () => this.state.host;
  getFlags = () => this.state.flags;
  /** The custom address that requests use. */
  getCustomBaseUrl = () => this.state.customBaseUrlInUse;
  /** The custom address as it stands in its field. */
  getTypedCustomBaseUrl = () => this.state.customBaseUrl;

  setIsEnabledState = (isEnabled: boolean) => this.change({ isEnabled });
  setHost = (host: HOST) => this.change({ host });
  /** Keeps what was typed. Requests take it over with `takeOverCustomBaseUrl` or `applyChanges` only. */
  setCustomBaseUrl = (customBaseUrl: string) => this.change({ customBaseUrl });
  setFlagValue = (path: string, value: FlagOverrides[string]) =>
    this.change({ flags: withValueAt(this.state.flags, path.split('.'), value) });

  /** Its field lost the focus: the address is complete. What is none stays out of use. */
  takeOverCustomBaseUrl = () => {
    const { customBaseUrl, customBaseUrlInUse } = this.state;
    if (customBaseUrl === customBaseUrlInUse || !isBaseUrl(customBaseUrl)) return;
    this.change({ customBaseUrlInUse: customBaseUrl });
  };

  applyChanges = () => {
    this.takeOverCustomBaseUrl();
    this.notify('applyChanges');
  };

  resetChanges = () => {
    this.state = createDefaultState();
    this.save();
    this.notify('applyChanges');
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
    this.save();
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
