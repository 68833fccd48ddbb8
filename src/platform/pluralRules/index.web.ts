export const { PluralRules } = Intl;
