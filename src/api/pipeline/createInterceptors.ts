import { DevConfig } from '@/config';
import { logger } from '@/foundation/logger';
import { FileLoggerInterceptor } from '@/foundation/logger/FileLoggerInterceptor';
import { HttpInterceptorHeaderSharding } from '../http/interceptors/HttpInterceptorHeaderSharding';
import { HttpInterceptorJwtAuth } from '../http/interceptors/HttpInterceptorJwtAuth';
import { HttpInterceptorStandardRequest } from '../http/interceptors/HttpInterceptorStandardRequest';
import type { AppInitRecord } from './AppInitRecord';
import { BaseUrlInterceptor } from './BaseUrlInterceptor';
import type { DataStore } from './DataStore';
import { DevLoggerInterceptor } from './DevLoggerInterceptor';
import { DuplicateQueryInterceptor } from './DuplicateQueryInterceptor';
import { FeatureFlagsInterceptor } from './FeatureFlagsInterceptor';
import { NonTarvResponseInterceptor } from './NonTarvResponseInterceptor';
import { SideRequestInterceptor } from './SideRequestInterceptor';
import { UnauthorizedResponseInterceptor } from './UnauthorizedResponseInterceptor';

/**
 * The chain of each HTTP client. Its order is behaviour: the standard parameters are added once a send, and all that
 * comes after the authorisation runs again when a request is repeated with a new token. A reply passes from the last to
 * the first: what is not the platform's is refused before anyone logs or reads it.
 */
export const createInterceptors = (app: AppInitRecord, dataStore: DataStore) => {
  const standardRequest = new HttpInterceptorStandardRequest(dataStore.getStandardRequestParams);
  const baseUrl = new BaseUrlInterceptor(app);
  const devLogger = DevConfig.useAppHttpLogger ? [new DevLoggerInterceptor()] : [];
  const sideRequests = new SideRequestInterceptor();
  return {
    deliveryProvider: [
      standardRequest,
      new HttpInterceptorJwtAuth(dataStore, app.appConfig),
      new HttpInterceptorHeaderSharding(dataStore.getShardKey),
      baseUrl,
      new UnauthorizedResponseInterceptor(dataStore),
      new FeatureFlagsInterceptor(app.appDeveloperSettings),
      // The logger itself masks the secrets, as in every entry.
      new FileLoggerInterceptor({ logFunc: (record, tag) => logger.info('HTTP Client Log', record, tag) }),
      ...devLogger,
      new NonTarvResponseInterceptor(),
      sideRequests,
    ],
    translations: [
      standardRequest,
      baseUrl,
      new DuplicateQueryInterceptor(Object.keys(dataStore.getStandardRequestParams())),
      ...devLogger,
      sideRequests,
    ],
  };
};
