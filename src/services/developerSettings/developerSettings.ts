import type { Store } from '@reduxjs/toolkit';
import { firstValueFrom, from, race, timer } from 'rxjs';
import { clientEnv } from '@/config';
import { logger } from '@/foundation/logger';
import { mmkvStorage } from '@/foundation/storage';
import { logoutAndRestartAppAction } from '@/rdx/transientSession/actions';
import { DeveloperSettingsService } from './DeveloperSettingsService';
import { HOST } from './types';

const LOADING_LIMIT_IN_MS = 3000;

export const developerSettings = new DeveloperSettingsService(
  mmkvStorage,
  clientEnv.APP_STAGE === 'live' ? HOST.live : HOST.prelive,
);

// The error itself stays out of the log: a parser quotes what it could not read.
developerSettings.subscribe((type) => {
  if (type === 'error') logger.error('The developer settings could not be read or saved.');
});

/** Waits for the stored settings, though not for long, and from then on lets applied changes restart the app. */
export const initDeveloperSettings = async (store: Pick<Store, 'dispatch'>) => {
  await firstValueFrom(race(from(developerSettings.loaded), timer(LOADING_LIMIT_IN_MS)));
  developerSettings.subscribe((type) => {
    if (type === 'applyChanges') store.dispatch(logoutAndRestartAppAction());
  });
  return developerSettings;
};
