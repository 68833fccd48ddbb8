import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { SupportedLocale } from './types';

export const fetchLocalesAsyncAction = createAsyncAction<void, { locales?: SupportedLocale[] }>(
  '@locales/REQUEST_LOCALES',
);

export const setAppLocaleAsyncAction = createAsyncAction<{ appLocale: string }, { appLocale: string }>(
  '@locales/SET_APP_LOCALE',
);
