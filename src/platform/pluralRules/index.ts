import { az, cs, da, el, en, et, hr, hu, ka, lt, lv, pl, pt_PT, ro, ru, sk, sv, uk } from 'make-plural/cardinals';

const rules = { az, cs, da, el, en, et, hr, hu, ka, lt, lv, pl, pt: pt_PT, ro, ru, sk, sv, uk };

const isKnown = (language: string): language is keyof typeof rules => language in rules;

/** Replaces `Intl.PluralRules`, which Hermes doesn't have. Languages other than the app's get the English rules. */
export class PluralRules {
  private readonly language: keyof typeof rules;

  constructor(locales?: string | readonly string[]) {
    const [language = ''] = String([locales].flat()[0]).split('-');
    this.language = isKnown(language) ? language : 'en';
  }

  select(count: number): Intl.LDMLPluralRule {
    return rules[this.language](Math.abs(count));
  }
}
