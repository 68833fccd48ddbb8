import type { AppLocales } from '@/api/contract/records/start';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';

/** A language that the platform supports: its tag, such as "en-US", and its name in the language list. */
export type SupportedLocale = AppLocales['locales'][number];

export interface LocalesSliceState {
  locales: SupportedLocale[];
  localesFetchingState: NetworkRequestState;
  /** The app locale last asked for; absent until the first choice after a launch. */
  appLocale?: string;
  appLocaleSettingState: NetworkRequestState;
  /** The last failure of either request; never cleared. */
  error?: unknown;
}
