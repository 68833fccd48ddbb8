export interface Localization {
  /** The languages that the device's owner prefers, best first, as tags such as "en-US". */
  getLanguageTags(): string[];
  /** Country code such as "EE"; null when unknown. */
  getCountry(): string | null;
}
