import { DevConfig } from '@/config';
import { logger } from '@/foundation/logger';
import { FileLoggerInterceptor } from '@/foundation/logger/FileLoggerInterceptor';
import type { AppInitRecord } from './AppInitRecord';
import { BaseUrlInterceptor } from './BaseUrlInterceptor';
import type { DataStore } from './DataStore';
import { DevLoggerInterceptor } from './DevLoggerInterceptor';
import { DuplicateQueryInterceptor } from './DuplicateQueryInterceptor';
import { FeatureFlagsInterceptor } from './FeatureFlagsInterceptor';
import { NonTarvResponseInterceptor } from './NonTarvResponseInterceptor';
import { UnauthorizedResponseInterceptor } from './UnauthorizedResponseInterceptor';

/**
 * The app's own steps for each of its HTTP clients. A reply passes them from the last to the first: what is not the
 * platform's is refused before anyone logs or reads it, and the log sees each attempt with its final address.
 */
export const createInterceptors = (app: AppInitRecord, dataStore: DataStore) => {
  const baseUrl = new BaseUrlInterceptor(app);
  const devLogger = DevConfig.useAppHttpLogger ? [new DevLoggerInterceptor()] : [];
  return {
    deliveryProvider: [
      baseUrl,
      new UnauthorizedResponseInterceptor(dataStore),
      new FeatureFlagsInterceptor(app.appDeveloperSettings),
      // The logger itself masks the secrets, as in every entry.
      new FileLoggerInterceptor({ logFunc: (record, tag) => logger.info('HTTP Client Log', record, tag) }),
      ...devLogger,
      new NonTarvResponseInterceptor(),
    ],
    translations: [
      baseUrl,
      new DuplicateQueryInterceptor(Object.keys(dataStore.getStandardRequestParams())),
      ...devLogger,
    ],
  };
};
