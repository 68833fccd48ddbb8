import { useSyncExternalStore } from 'react';
import { developerSettings } from '@/services/developerSettings/developerSettings';

/** Returns what a getter of the service returns, and re-renders when the value changes. */
export const useDeveloperSetting = <Value>(read: () => Value) =>
  useSyncExternalStore(developerSettings.subscribe, read);
