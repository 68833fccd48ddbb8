import { flagsService } from '@/foundation/flags';
import type { ColorType } from '@/rdx/order/types';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

const getColors = ({
  content,
}: Pick<typeof Colors | typeof StaticDarkColors, 'content'>): Record<ColorType, string> => ({
  red: content.dangerSecondary,
  yellow: content.warningSecondary,
  green: content.actionPrimary,
  darkGreen: content.actionSecondary,
  neutral: content.primary,
  purple: content.promoSecondary,
  // White is used on coloured backgrounds, which are the same in both colour schemes.
  white: Colors.static.content.keyLight,
  gray: content.secondary,
});

const lightColors = getColors(Colors);
const darkColors = getColors(StaticDarkColors);

export const getColorFromType = (type: ColorType | undefined, isDark: boolean) =>
  type && (isDark ? darkColors : lightColors)[type];

/** Up to this delay, the time is shown in the warning colour. */
export const WARNING_ETA_IN_MINUTES = 5;

type EtaColorType = 'positive' | 'negative' | 'warning';

/** For rings and badges. */
export const ETA_COLORS: Record<EtaColorType, string> = {
  positive: Colors.content.actionPrimaryInverted,
  negative: Colors.bg.dangerPrimary,
  warning: Colors.bg.warningPrimary,
};

export const ETA_COLORS_FOR_TEXT: Record<EtaColorType, string> = {
  positive: Colors.content.actionPrimary,
  negative: Colors.content.dangerPrimary,
  warning: Colors.content.warningPrimary,
};

/** Negative zero counts as late: up to half a minute too late is rounded to it. */
const isLate = (minutes: number) => minutes < 0 || Object.is(minutes, -0);

const getEtaColorType = (minutes: number): EtaColorType => {
  if (!isLate(minutes)) return 'positive';
  const isWarningOff = flagsService.getFlags().disable_eta_yellow_warning_color;
  return !isWarningOff && minutes >= -WARNING_ETA_IN_MINUTES ? 'warning' : 'negative';
};

/** `minutes`: the remaining time, in whole minutes. */
export const getEtaColor = (minutes: number) => ETA_COLORS[getEtaColorType(minutes)];
export const getEtaColorForText = (minutes: number) => ETA_COLORS_FOR_TEXT[getEtaColorType(minutes)];
