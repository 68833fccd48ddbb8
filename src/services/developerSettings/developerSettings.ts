import { clientEnv } from '@/config';
import { logger } from '@/foundation/logger';
import { mmkvStorage } from '@/foundation/storage';
import { DeveloperSettingsService } from './DeveloperSettingsService';
import { HOST } from './types';

export const developerSettings = new DeveloperSettingsService(
  mmkvStorage,
  clientEnv.APP_STAGE === 'live' ? HOST.live : HOST.prelive,
);

// The error itself isn't logged: messages of a parser quote the text that it couldn't read.
developerSettings.subscribe((type) => {
  if (type === 'error') logger.error('The developer settings could not be read or saved.');
});
