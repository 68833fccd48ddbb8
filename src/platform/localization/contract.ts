export interface Localization {
  /**
   * The language that the device's owner prefers, with a country, such as "en-US". This is how the platform names its
   * languages, so the tag has no other parts.
   */
  getLanguageTag(): string;
  /** Country code such as "EE"; null when unknown. */
  getCountry(): string | null;
}
