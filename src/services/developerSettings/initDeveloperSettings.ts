import type { Store } from '@reduxjs/toolkit';
import { firstValueFrom, from, race, timer } from 'rxjs';
import { logoutAndRestartAppAction } from '@/rdx/transientSession/slice';
import { developerSettings } from './developerSettings';

const LOADING_LIMIT_IN_MS = 3000;

/** Waits for the stored settings, up to a time limit. From then on, applying changes restarts the app. */
export const initDeveloperSettings = async (store: Pick<Store, 'dispatch'>) => {
  await firstValueFrom(race(from(developerSettings.loaded), timer(LOADING_LIMIT_IN_MS)));
  developerSettings.subscribe((type) => {
    if (type === 'applyChanges') store.dispatch(logoutAndRestartAppAction());
  });
  return developerSettings;
};
