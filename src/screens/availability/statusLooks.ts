import type { MessageId } from '@/foundation/keys/messageIds';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import type {
  AvailabilityStatus,
  RequestableAvailabilityStatus,
  SelectableAvailabilityStatus,
} from './availabilityStatuses';

// How each status is named and coloured. The platform may send one that is not in here yet.

const texts = $tk.components.providerStatusBar;

export const availabilityStatusToIntlName: Record<AvailabilityStatus, MessageId> = {
  hidden: texts.inactiveTitle,
  onboarding: texts.inactiveTitle,
  active: texts.activeTitle,
  busy: texts.busyTitle,
  inactive: texts.inactiveTitle,
  active_not_working: texts.activeNotWorkingTitle,
  urgent_shutdown: texts.urgentShutdownTitle,
};

export const selectableAvailabilityStatusToIntlDescription: Record<SelectableAvailabilityStatus, MessageId> = {
  active: texts.activeDescription,
  busy: texts.busyDescription,
  inactive: texts.inactiveDescription,
  urgent_shutdown: texts.urgentShutdownDescription,
};

/** A colour for light surfaces, and one for the dark header of the order screens. */
type ColorPair = Record<'light' | 'dark', string>;

const hiddenBackground = { light: Colors.bg.dangerPrimary, dark: StaticDarkColors.bg.dangerPrimary };
const offlineBackground = { light: Colors.content.dangerSecondary, dark: Colors.bg.dangerPrimary };

export const availabilityStatusToBackgroundColor: Record<AvailabilityStatus, ColorPair> = {
  hidden: hiddenBackground,
  onboarding: hiddenBackground,
  active: { light: Colors.content.actionSecondary, dark: StaticDarkColors.bg.actionPrimary },
  busy: { light: Colors.bg.warningPrimary, dark: StaticDarkColors.bgActive.warningPrimary },
  inactive: offlineBackground,
  active_not_working: {
    light: Colors.bg.neutralSecondaryHard,
    dark: StaticDarkColors.bg.neutralSecondaryHard,
  },
  urgent_shutdown: offlineBackground,
};

const { keyLight, keyDark } = Colors.static.content;
const lightText = { light: keyLight, dark: keyLight };

export const availabilityStatusToTextColor: Record<AvailabilityStatus, ColorPair> = {
  hidden: lightText,
  onboarding: lightText,
  active: lightText,
  busy: { light: keyDark, dark: keyDark },
  inactive: lightText,
  active_not_working: { light: keyDark, dark: keyLight },
  urgent_shutdown: lightText,
};

/** Colours of the ring around each provider in the header of a group account. */
export const availabilityStatusToRingColor: Record<RequestableAvailabilityStatus, string> = {
  active: StaticDarkColors.border.positivePrimary,
  busy: StaticDarkColors.border.warningPrimary,
  inactive: StaticDarkColors.border.dangerPrimary,
};
