import { useSyncExternalStore } from 'react';
import { developerSettings } from '@/services/developerSettings/developerSettings';

/** What one of the service's getters answers, also after it has changed. */
export const useDeveloperSetting = <Value>(read: () => Value) =>
  useSyncExternalStore(developerSettings.subscribe, read);
