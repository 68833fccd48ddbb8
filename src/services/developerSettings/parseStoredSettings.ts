import { isRecord } from '@/foundation/collections/guards';
import type { DeveloperSettingsState } from './types';

export const createDefaultState = (): DeveloperSettingsState => ({
  isEnabled: false,
  host: '',
  flags: {},
  customBaseUrl: '',
  customBaseUrlInUse: '',
});

const kindOf = (value: unknown) => (isRecord(value) ? 'record' : typeof value);

const kinds = new Map(Object.entries(createDefaultState()).map(([name, value]) => [name, kindOf(value)]));

/**
 * The usable fields of a stored record. Fields unknown here stay, since a later version may have written them. An
 * earlier version kept the custom address alone, and used it as it was.
 */
export const parseStoredSettings = (text: string): Partial<DeveloperSettingsState> => {
  const stored: unknown = JSON.parse(text);
  if (!isRecord(stored)) return {};
  const fields = Object.entries({ customBaseUrlInUse: stored.customBaseUrl, ...stored });
  return Object.fromEntries(fields.filter(([name, value]) => (kinds.get(name) ?? kindOf(value)) === kindOf(value)));
};
