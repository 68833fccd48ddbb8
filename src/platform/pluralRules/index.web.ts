/** Every browser has them. */
export const { PluralRules } = Intl;
