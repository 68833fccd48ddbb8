import { AppVersionState } from '../enums/DeliveryProviderAppNoAuthService';
import {
  dictionary,
  enumOf,
  type Infer,
  list,
  localeTag,
  oneOf,
  optional,
  record,
  text,
  withFallback,
} from '../schema';

export const appVersionVerdict = record({ app_version_state: enumOf(AppVersionState) });
export type AppVersionVerdict = Infer<typeof appVersionVerdict>;

export const appLocales = record({
  locales: list(record({ locale: localeTag, name: withFallback(text, '', ({ locale }) => locale) })),
});
export type AppLocales = Infer<typeof appLocales>;

export const initializationInfo = record({
  partnerOnboardingUrl: text,
  /** By action type: 0 keeps an action out of crash reports, 1 includes its payload. */
  breadcrumb_actions: optional(dictionary(oneOf(0, 1))),
});
export type InitializationInfo = Infer<typeof initializationInfo>;

/** Texts by message id, which override the built-in ones. */
export const remoteTranslations = record({ locale: text, translations: dictionary(text) });
export type RemoteTranslations = Infer<typeof remoteTranslations>;
