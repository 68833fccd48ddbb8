import { clientEnv } from '@/config';
import { logger } from '@/foundation/logger';
import { mmkvStorage } from '@/foundation/storage';
import { DeveloperSettingsService } from './DeveloperSettingsService';
import { HOST } from './types';

export const developerSettings = new DeveloperSettingsService(
  mmkvStorage,
  clientEnv.APP_STAGE === 'live' ? HOST.live : HOST.prelive,
);

// The error itself stays out of the log: a parser quotes what it could not read.
developerSettings.subscribe((type) => {
  if (type === 'error') logger.error('The developer settings could not be read or saved.');
});
