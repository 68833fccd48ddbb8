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

/** Removes flags whose value has another type than the flag's default. */
const keepUsable = (flags: unknown, defaults: object): object => {
  if (!isRecord(flags)) return {};
  const defaultValues = new Map<string, unknown>(Object.entries(defaults));
  const usable = Object.entries(flags).flatMap(([name, value]) => {
    const defaultValue = defaultValues.get(name);
    if (isRecord(defaultValue)) return isRecord(value) ? [[name, keepUsable(value, defaultValue)]] : [];
    return defaultValue === undefined || typeof value === typeof defaultValue ? [[name, value]] : [];
  });
  return Object.fromEntries(usable);
};

/**
 * Adds the member `undefined` for each flag that only the earlier record has. The reducer merges the result into the
 * earlier record, where a flag that was withdrawn would otherwise keep its value.
 */
const withRemovedAsUndefined = (earlier: unknown, record: object): AnyRecord => {
  const next: AnyRecord = { ...record };
  if (!isRecord(earlier)) return next;
  const members = Object.keys({ ...earlier, ...next }).map((name) => {
    const value = next[name];
    return [name, isRecord(value) ? withRemovedAsUndefined(earlier[name], value) : value];
  });
  return Object.fromEntries(members);
};

interface TargetingQuery {
  event_key: string;
  city_id: number;
}

/** The part of the API client that the flags need. */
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

/** The platform's feature flags. Two of them are stored, because the next start needs them before any response arrives. */
export class FlagsService extends FeatureFlags.Service<FlagRecord> {
  readonly cachedFlagsStorageKey = 'cachedFlags_v2';
  private readonly flagsFromInitCache: CachedFlags;
  /** True after a failed request: the flags may have changed since. */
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
        // Keeps the last known flags. The defaults would switch off features that kitchens rely on.
        return { parameters: this.getFlags() };
      }
    };
    const flags = {
      fetchNoAuthFlags: createQuery('delivery_provider_flags_without_auth', 'Failed to fetch no auth flags'),
      fetchAuthFlags: createQuery('delivery_provider_flags_with_auth', 'Failed to fetch auth flags'),
    };
    this.init({ store, apiClient: { flags } });
    this.onSync((record) => this.updateCachedFlags(record));
    this.onSync((record) => store.dispatch(setFlagsAction(withRemovedAsUndefined(store.getState().flags, record))));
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

  /** For code that runs before the store exists. Values fetched in this run take effect at the next start. */
  getFlagValueFromInitCache<Name extends CachedFlagName>(name: Name): CachedFlags[Name] {
    return this.flagsFromInitCache[name];
  }
}
