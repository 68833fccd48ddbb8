/*
 * Holds the state of one simulated platform and gives out its time and ids. No timers are needed
 * for orders: `provider` brings a provider up to date each time it is read. Stored times are in
 * seconds, while the clock given to the constructor counts milliseconds.
 */
import type { AppVersionState } from '../../src/api/contract/enums/DeliveryProviderAppNoAuthService';
import type { FeatureFlags } from '../../src/api/contract/records/flags';
import type { PlatformStatus } from '../../src/api/contract/records/platform';
import type { AppLogEntry } from '../../src/api/contract/records/uploads';
import { settleProvider } from '../rules/settleProvider';
import type { Account } from './Account';
import { AccessTokens } from './accessTokens';
import type { Provider } from './Provider';
import { RecoveryPins } from './RecoveryPins';
import { Sessions } from './Sessions';
import { Uploads } from './Uploads';

export interface Clock {
  /** Milliseconds since 1970. */
  now: () => number;
}

/** The complete state of the simulated platform. */
export class Platform {
  /** By user name. */
  readonly accounts = new Map<string, Account>();
  readonly sessions = new Sessions();
  readonly recoveryPins = new RecoveryPins();
  readonly tokens = new AccessTokens();
  readonly logEntries = new Uploads<AppLogEntry>();
  readonly analyticsEvents = new Uploads<object>();
  flags: { signedOut: FeatureFlags; signedIn: FeatureFlags } = { signedOut: {}, signedIn: {} };
  /** Whether the app's version is still supported. */
  versionVerdict: AppVersionState = 'ok';
  incident: PlatformStatus | null = null;
  recovery: { text: PlatformStatus['app']; until: number } | null = null;
  /**
   * Private, so that other code has to read providers through `provider` and doesn't see them with
   * overdue changes.
   */
  private readonly providers = new Map<number, Provider>();
  /**
   * The counters hold the last id given out, so the first order gets 401, the first provider 42
   * and anything else 1001.
   */
  private lastOrderId = 400;
  private lastProviderId = 41;
  private lastId = 1000;

  constructor(private readonly clock: Clock) {}

  /** Unix seconds. */
  get now() {
    // Rounds down, so 1999 ms is still second 1.
    return Math.floor(this.clock.now() / 1000);
  }

  /**
   * Order ids have to rise, because the history is kept newest first by comparing them.
   */
  nextOrderId() {
    return ++this.lastOrderId;
  }

  nextProviderId() {
    return ++this.lastProviderId;
  }

  /** An id for anything but orders and providers. */
  nextId() {
    return ++this.lastId;
  }

  addProvider(provider: Provider) {
    this.providers.set(provider.id, provider);
  }

  /**
   * Lists the ids without applying due changes. It is a copy, so providers may be added while a
   * caller loops over it.
   */
  get providerIds() {
    return [...this.providers.keys()];
  }

  /** First applies all changes that are due by now. */
  provider(id: number): Provider | undefined {
    const provider = this.providers.get(id);
    // Changes the stored provider in place, so the object returned below is the settled one.
    if (provider) settleProvider(provider, this.now);
    return provider;
  }
}
