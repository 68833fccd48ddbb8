import type { AppLocales } from '@/api/contract/records/start';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';

export const fetchLocalesAsyncAction = createAsyncAction<void, AppLocales>('@locales/REQUEST_LOCALES');

export const setAppLocaleAsyncAction = createAsyncAction<{ appLocale: string }, { appLocale: string }>(
  '@locales/SET_APP_LOCALE',
);
