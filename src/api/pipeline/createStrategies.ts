/*
 * Hands the getters of the data store over uncalled, so that the token, the shard key and the
 * standard parameters are read from the store when they are needed, not when the strategies are
 * built.
 */
import type { Strategies } from '../http/Strategies';
import type { AppInitRecord } from './AppInitRecord';
import type { DataStore } from './DataStore';

/** What every request of the signed-in services carries. */
export const createStrategies = (
  {
    accessTokenBlockingTimeoutBeforeExpiryInSeconds,
    accessTokenRefreshTimeoutBeforeExpiryInSeconds,
  }: AppInitRecord['appConfig'],
  dataStore: DataStore,
) =>
  ({
    standardRequestStrategy: { getStandardRequest: dataStore.getStandardRequestParams },
    authStrategy: {
      jwt: {
        getAuthToken: dataStore.getAuthToken,
        // The two limits, in contrast, are fixed when createStrategies runs.
        getExtraConfig: () => ({
          updateAuthToken: dataStore.updateAuthToken,
          accessTokenBlockingTimeoutBeforeExpiryInSeconds,
          accessTokenRefreshTimeoutBeforeExpiryInSeconds,
        }),
      },
    },
    shardingStrategy: { header: { getShardKey: dataStore.getShardKey } },
  }) satisfies Strategies;
