/*
 * Keeps one current flag record and replaces it as a whole on each sync or reset, after which the
 * listeners run. A sync fetches with up to three attempts, joins the replies into one record and
 * deep-merges that over the current flags or the defaults. `init` has to come first, since it
 * supplies the queries; until then a sync rejects.
 */
import type { Store } from '@reduxjs/toolkit';
import { isRecord } from '@/foundation/collections/guards';
import { deepMerge } from './deepMerge';

export const SyncOptions = { AUTH_ONLY: 'auth_only', NO_AUTH_ONLY: 'no_auth_only', ALL: 'all' } as const;
export type SyncOptions = (typeof SyncOptions)[keyof typeof SyncOptions];

interface SyncSettings {
  flagsToSync: SyncOptions;
  /** Flags that are missing in the response return to their defaults. */
  shouldResetPreviouslyFetchedFlags: boolean;
}

type Fetch = () => Promise<{ parameters: object }>;

interface FlagQueries {
  fetchAuthFlags: Fetch;
  fetchNoAuthFlags: Fetch;
}

interface ApiClient {
  flags?: FlagQueries;
}

export type FlagStore = Pick<Store, 'dispatch' | 'getState'>;

const ATTEMPTS = 3;

/** Holds the flags, merges into them what the platform sends, and notifies its listeners. */
export class Service<Flags extends object> {
  private apiClient: ApiClient = {};
  private store?: FlagStore;
  private flags: Flags;
  private resets = 0;
  private readonly subscriptions = new Set<(flags: Flags) => void>();

  /**
   * The default object itself becomes the current record, and `getFlags` hands it out uncopied, so
   * callers must not mutate what they get.
   */
  constructor(protected readonly defaultFlags: Flags) {
    this.flags = defaultFlags;
  }

  init({ store, apiClient }: { store: FlagStore; apiClient: ApiClient }) {
    this.store = store;
    this.apiClient = apiClient;
  }

  getStore() {
    return this.store;
  }

  /** Restores the defaults. Pending responses are ignored. */
  reset() {
    // Counted before the listeners run, so a sync that a listener starts captures the new number
    // and its reply is kept.
    this.resets += 1;
    this.setFlags(this.defaultFlags);
  }

  /** Rejects when the flags can't be fetched; they then stay as they were. */
  async syncFlags({
    flagsToSync = SyncOptions.ALL,
    shouldResetPreviouslyFetchedFlags = false,
  }: Partial<SyncSettings> = {}) {
    // Example: a sync starts at 0, a reset makes it 1, and the reply is dropped because 0 differs
    // from 1.
    const { resets } = this;
    const parameters = await this.fetchRepeatedly(flagsToSync);
    if (resets !== this.resets) return;
    this.setFlags(deepMerge(shouldResetPreviouslyFetchedFlags ? this.defaultFlags : this.flags, parameters));
  }

  notifyListeners() {
    // Listeners run synchronously in the order they were added; one that throws stops the rest.
    for (const listener of this.subscriptions) listener(this.flags);
  }

  getFlags() {
    return this.flags;
  }

  onSync(listener: (flags: Flags) => void) {
    this.subscriptions.add(listener);
    return () => {
      this.subscriptions.delete(listener);
    };
  }

  assertInit({ flags }: ApiClient) {
    if (!flags) throw new Error('[flags-service] It is required to call .init() method for correct operation!');
    return flags;
  }

  private setFlags(flags: Flags) {
    this.flags = flags;
    this.notifyListeners();
  }

  private async fetchRepeatedly(flagsToSync: SyncOptions, attempt = 1): Promise<object> {
    try {
      // The `await` is needed here: without it a rejection would bypass the `catch` and nothing
      // would be retried.
      return await this.fetch(flagsToSync);
    } catch (error) {
      if (attempt === ATTEMPTS) throw error;
      return this.fetchRepeatedly(flagsToSync, attempt + 1);
    }
  }

  private async fetch(flagsToSync: SyncOptions) {
    const { fetchAuthFlags, fetchNoAuthFlags } = this.assertInit(this.apiClient);
    const queries = {
      [SyncOptions.AUTH_ONLY]: [fetchAuthFlags],
      [SyncOptions.NO_AUTH_ONLY]: [fetchNoAuthFlags],
      [SyncOptions.ALL]: [fetchNoAuthFlags, fetchAuthFlags],
    }[flagsToSync];
    // One failed query fails the attempt, and the next attempt repeats all of them. Replies keep
    // the order of the queries, so for `ALL` the auth values win below.
    const replies = await Promise.all(queries.map((query) => query()));
    if (!replies.every(({ parameters }) => isRecord(parameters))) throw new Error('The reply holds no flags');
    return Object.assign({}, ...replies.map(({ parameters }) => parameters)) as object;
  }
}
