import { type AnyRecord, isRecord } from '@/foundation/collections/guards';
import { logger } from '@/foundation/logger';
import { mmkvStorage } from '@/foundation/storage';
import { deepMerge } from './deepMerge';
import * as FeatureFlags from './FeatureFlags';
import {
  type CachedFlagName,
  type CachedFlags,
  defaultCachedFlags,
  type FlagRecord,
  pickCachedFlags,
} from './fullFlags';
import { setFlagsAction } from './setFlagsAction';

/** Flags as they came from outside, without the values whose kind is not that of the flag's default. */
const keepUsable = (flags: unknown, defaults: object): object => {
  if (!isRecord(flags)) return {};
  const standards = new Map<string, unknown>(Object.entries(defaults));
  const usable = Object.entries(flags).flatMap(([name, value]) => {
    const standard = standards.get(name);
    if (isRecord(standard)) return isRecord(value) ? [[name, keepUsable(value, standard)]] : [];
    return standard === undefined || typeof value === typeof standard ? [[name, value]] : [];
  });
  return Object.fromEntries(usable);
};

/**
 * The record with an explicit empty value for whatever the earlier one holds beyond it. Merged over the earlier record,
 * it replaces that record: a flag that was taken back must not live on.
 */
const withEmptiesFor = (earlier: unknown, record: object): AnyRecord => {
  const next: AnyRecord = { ...record };
  if (!isRecord(earlier)) return next;
  const members = Object.keys({ ...earlier, ...next }).map((name) => {
    const value = next[name];
    return [name, isRecord(value) ? withEmptiesFor(earlier[name], value) : value];
  });
  return Object.fromEntries(members);
};

interface TargetingQuery {
  event_key: string;
  city_id: number;
}

/** What the flags need of the platform's API; the API client itself is handed in at start. */
interface FlagsApi {
  deliveryProviderClient: {
    deliveryProviderApp: {
      targetGetDeliveryProviderAppParameters(
        query: TargetingQuery,
        options: { isFeatureFlagsRequest: boolean },
      ): Promise<{ parameters: object }>;
    };
  };
}

/** The platform's feature flags. Two of them are kept for the next start, where they are needed before any reply. */
export class FlagsService extends FeatureFlags.Service<FlagRecord> {
  readonly cachedFlagsStorageKey = 'cachedFlags_v2';
  private readonly flagsFromInitCache: CachedFlags;
  /** The last query failed, so that the record may say what holds no longer. */
  isOutdated = false;

  constructor(defaultFlags: FlagRecord) {
    super(defaultFlags);
    this.flagsFromInitCache = deepMerge(defaultCachedFlags, keepUsable(this.getCachedFlags() ?? {}, defaultFlags));
  }

  initFlagsService(store: FeatureFlags.FlagStore, apiClient: FlagsApi, getCityId: () => number) {
    const { deliveryProviderApp } = apiClient.deliveryProviderClient;
    const createQuery = (eventKey: string, failure: string) => async () => {
      try {
        const query = this.getTargetingQuery(eventKey, getCityId());
        const options = { isFeatureFlagsRequest: true };
        const { parameters } = await deliveryProviderApp.targetGetDeliveryProviderAppParameters(query, options);
        this.isOutdated = false;
        return { parameters: keepUsable(parameters, this.defaultFlags) };
      } catch (error) {
        this.isOutdated = true;
        logger.error(failure, error);
        // What the platform said last still holds: the defaults would switch off what kitchens rely on.
        return { parameters: this.getFlags() };
      }
    };
    const flags = {
      fetchNoAuthFlags: createQuery('delivery_provider_flags_without_auth', 'Failed to fetch no auth flags'),
      fetchAuthFlags: createQuery('delivery_provider_flags_with_auth', 'Failed to fetch auth flags'),
    };
    this.init({ store, apiClient: { flags } });
    this.onSync((record) => this.updateCachedFlags(record));
    this.onSync((record) => store.dispatch(setFlagsAction(withEmptiesFor(store.getState().flags, record))));
  }

  getTargetingQuery(eventKey: string, cityId: number): TargetingQuery {
    return { event_key: eventKey, city_id: cityId };
  }

  getCachedFlags() {
    return mmkvStorage.getMap(this.cachedFlagsStorageKey);
  }

  updateCachedFlags(flags: FlagRecord) {
    mmkvStorage.setMap(this.cachedFlagsStorageKey, pickCachedFlags(flags));
  }

  /** For what is set up before the store exists. A value fetched in this run counts from the next start on. */
  getFlagValueFromInitCache<Name extends CachedFlagName>(name: Name): CachedFlags[Name] {
    return this.flagsFromInitCache[name];
  }
}
