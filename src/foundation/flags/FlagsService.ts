import { logger } from '@/foundation/logger';
import { mmkvStorage } from '@/foundation/storage';
import { deepMerge } from './deepMerge';
import { defaultCachedFlags, pickCachedFlags } from './defaultFlags';
import * as FeatureFlags from './FeatureFlags';
import type { CachedFlagName, CachedFlags, FlagRecord } from './fullFlags';
import { keepUsable } from './keepUsable';
import { setFlagsAction } from './setFlagsAction';
import { withEmptiesFor } from './withEmptiesFor';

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
