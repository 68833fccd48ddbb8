/*
 * Maps preset names to pairs of background and content colour, and resolves a name to its pair.
 * Being disabled takes precedence over the name, and an unknown name falls back to
 * `actionPrimary`.
 */
import { Colors } from '../tokens/Colors';

const { bg, content, static: fixed } = Colors;

interface BadgeColors {
  backgroundColor: string;
  /** Of the label, and of icons without a colour of their own. */
  contentColor: string;
}

/**
 * Both parameters are strings, so the compiler won't notice if they are swapped: the background
 * comes first.
 */
const on = (backgroundColor: string, contentColor: string): BadgeColors => ({ backgroundColor, contentColor });

export const BadgePresets = {
  actionPrimary: on(bg.actionPrimary, fixed.content.keyLight),
  dangerPrimary: on(bg.dangerPrimary, fixed.content.keyLight),
  warningPrimary: on(bg.warningPrimary, fixed.content.keyDark),
  promoPrimary: on(bg.promoPrimary, fixed.content.keyLight),
  positivePrimary: on(bg.positivePrimary, fixed.content.keyLight),
  neutralSecondary: on(bg.neutralSecondary, content.primary),
  actionSecondary: on(bg.actionSecondary, content.actionPrimary),
  dangerSecondary: on(bg.dangerSecondary, content.dangerPrimary),
  warningSecondary: on(bg.warningSecondary, content.warningPrimary),
  promoSecondary: on(bg.promoSecondary, content.promoPrimary),
  positiveSecondary: on(bg.positiveSecondary, content.positivePrimary),
  disabled: on(bg.neutralSecondary, content.tertiary),
};

/**
 * Derived from the table, so a new entry there extends the type as well.
 */
export type BadgePresetName = keyof typeof BadgePresets;

/** A server may name a preset that this app doesn't know yet. */
export const getBadgePresetColors = (preset: string, disabled: boolean): BadgeColors => {
  // The wider type lets any string be looked up and makes the result possibly `undefined`, so the
  // fallback is type-checked.
  const known: Partial<Record<string, BadgeColors>> = BadgePresets;
  return disabled ? BadgePresets.disabled : (known[preset] ?? BadgePresets.actionPrimary);
};
