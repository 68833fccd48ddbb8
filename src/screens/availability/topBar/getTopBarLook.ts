import { writeCountdown } from '@/foundation/time/formatting';
import type { TextProps } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

export interface Situation {
  hasInternet: boolean;
  /** The platform's own words on its present incident. */
  incidentText?: string;
  isServerReachable: boolean;
  /** Of the account's first provider: a change of its status is under way, and whether it takes orders. */
  isInTransition: boolean;
  isAvailable: boolean;
  /** Until orders are cancelled for an air alert; 0 without one. */
  secondsLeft: number;
  /** A group account's bar says nothing of availability. */
  isGroupAccount: boolean;
  /** The bar is coming or going. */
  isAnimating: boolean;
}

export type TopBarLabel = Pick<TextProps, 'intlId' | 'intlValues' | 'children'>;

interface Message {
  label: TopBarLabel;
  color?: string;
  textColor?: string;
  /** A press leads to the status dialog. */
  canGoOnline?: boolean;
}

const { ProviderStatusTopBar: texts, NoInternetBanner } = $tk.components;
const { dangerPrimary, warningPrimary, positivePrimary } = StaticDarkColors.bg;
const { primaryDark, secondaryDark, keyLight, keyDark } = Colors.static.content;

/** The most pressing fact comes first. */
const getMessage = (situation: Situation): Message | undefined => {
  const { hasInternet, incidentText, isServerReachable, isGroupAccount, secondsLeft } = situation;
  if (!hasInternet) return { label: { intlId: NoInternetBanner.title }, color: dangerPrimary };
  if (incidentText) return { label: { children: incidentText }, color: warningPrimary, textColor: keyDark };
  if (!isServerReachable) return { label: { intlId: texts.serviceNotReachable }, color: dangerPrimary };
  if (situation.isInTransition && !isGroupAccount) {
    return { label: { intlId: texts.pendingAvailabilityStateChange }, color: secondaryDark };
  }
  const offline = !situation.isAvailable && !isGroupAccount && { color: dangerPrimary, canGoOnline: true };
  if (secondsLeft > 0) {
    const intlValues = { time: writeCountdown(secondsLeft) };
    return { label: { intlId: texts.airAlertCountdownLabel, intlValues }, ...offline };
  }
  return offline ? { label: { intlId: texts.unavailableLabel }, ...offline } : undefined;
};

/**
 * What the bar over the home screens says, and how. While it goes away it says that all is well again; gone, it says
 * nothing, since its ground stays under the system's status bar.
 */
export const getTopBarLook = (situation: Situation) => {
  const message = getMessage(situation);
  const color = situation.isAnimating ? positivePrimary : primaryDark;
  return {
    isShown: message !== undefined,
    canGoOnline: false,
    color,
    textColor: keyLight,
    label: situation.isAnimating ? { intlId: texts.availableLabel } : { children: '' },
    ...message,
  };
};
