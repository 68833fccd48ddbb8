import { isRecord } from '@/foundation/collections/guards';
import type { DeveloperSettingsState } from './types';

export const createDefaultState = (): DeveloperSettingsState => ({
  isEnabled: false,
  host: '',
  flags: {},
  customBaseUrl: '',
});

const kindOf = (value: unknown) => (isRecord(value) ? 'record' : typeof value);

const kinds = new Map(Object.entries(createDefaultState()).map(([name, value]) => [name, kindOf(value)]));

/** The usable fields of a stored record. Fields unknown here stay, since a later version may have written them. */
export const parseStoredSettings = (text: string): Partial<DeveloperSettingsState> => {
  const stored: unknown = JSON.parse(text);
  if (!isRecord(stored)) return {};
  return Object.fromEntries(
    Object.entries(stored).filter(([name, value]) => (kinds.get(name) ?? kindOf(value)) === kindOf(value)),
  );
};
