/*
 * Maps the type of an info box to its icon, its text colour and its background. The type names are
 * derived from the table's keys, so the two cannot drift apart.
 */
import { Colors } from '../tokens/Colors';
import type { IconName } from '../tokens/iconGlyphs';
import type { KitColor } from '../UIKitProvider/useDynamicColor';

interface InfoBoxLook {
  iconName: IconName;
  /** Of the icon and the message. */
  color: KitColor;
  backgroundColor: string;
}

const { bg, content } = Colors;

/**
 * `main` has a separate text colour for each scheme, while its background is one fixed string, as
 * `backgroundColor` takes no dynamic colour.
 */
export const InfoBoxTypes = {
  main: {
    iconName: 'info',
    color: { dynamic: { light: content.primary, dark: content.warningPrimary } },
    backgroundColor: bg.warningSecondaryHard,
  },
  info: { iconName: 'info', color: content.promoPrimary, backgroundColor: bg.promoSecondary },
  success: { iconName: 'checkmark', color: content.positivePrimary, backgroundColor: bg.positiveSecondary },
  warning: { iconName: 'alert', color: content.dangerPrimary, backgroundColor: bg.dangerSecondary },
  comment: { iconName: 'bubble', color: content.primary, backgroundColor: bg.neutralSecondary },
} satisfies Record<string, InfoBoxLook>;

export type InfoBoxType = keyof typeof InfoBoxTypes;
