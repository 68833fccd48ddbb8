import { formatCountdown } from '@/foundation/time/formatting';
import type { TextProps } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';

export interface Situation {
  hasInternet: boolean;
  /** The platform's text about its current incident. */
  incidentText?: string;
  isServerReachable: boolean;
  /** The status of the account's first provider is being changed. */
  isInTransition: boolean;
  /** The account's first provider takes orders. */
  isAvailable: boolean;
  /** Until orders are cancelled because of an air alert; 0 without one. */
  secondsLeft: number;
  /** The bar of a group account does not show availability. */
  isGroupAccount: boolean;
  /** The bar is appearing or disappearing. */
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

/** The most urgent message wins. */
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
    const intlValues = { time: formatCountdown(secondsLeft) };
    return { label: { intlId: texts.airAlertCountdownLabel, intlValues }, ...offline };
  }
  return offline ? { label: { intlId: texts.unavailableLabel }, ...offline } : undefined;
};

/**
 * While the bar disappears, it says whether the provider is available again. After that it has no text, but remains rendered as
 * the background of the system's status bar.
 */
const getLastMessage = ({ isAnimating, isAvailable }: Situation) => {
  if (!isAnimating) return { label: { children: '' } };
  return isAvailable
    ? { label: { intlId: texts.availableLabel }, color: positivePrimary }
    : { label: { intlId: texts.unavailableLabel } };
};

/** Text and colours of the bar above the home screens. */
export const getTopBarLook = (situation: Situation) => {
  const message = getMessage(situation);
  return {
    isShown: message !== undefined,
    canGoOnline: false,
    color: primaryDark,
    textColor: keyLight,
    ...getLastMessage(situation),
    ...message,
  };
};
