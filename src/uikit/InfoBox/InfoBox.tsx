/*
 * Draws a coloured panel with an icon beside a message. The `type` prop selects a table entry with
 * the icon and the colours, and a hook resolves the entry's text colour, which may differ between
 * the light and the dark scheme. The message reports its size when it is laid out, and the next
 * render uses that height to put the icon in the middle or, beside a long message, at the top.
 */
import { memo } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Icon } from '@/uikit/Icon/Icon';
import { scaleByPixelRatio } from '@/uikit/scaleByPixelRatio';
import type { IntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { FontTypes } from '@/uikit/tokens/FontTypes';
import type { IconName } from '@/uikit/tokens/iconGlyphs';
import { type KitColor, useDynamicColor } from '@/uikit/UIKitProvider/UIKitProvider';
import { useLayoutSize } from '@/uikit/useLayoutSize';

interface InfoBoxLook {
  iconName: IconName;
  /** Colour of the icon and the message. */
  color: KitColor;
  backgroundColor: string;
}

const { bg, content } = Colors;

/**
 * `satisfies` checks the entries but keeps their literal keys, from which `InfoBoxType` is
 * derived.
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

interface InfoBoxProps extends Omit<ViewProps, 'children'> {
  type: InfoBoxType;
  message?: string;
  messageIntlId?: MessageId;
  messageIntlValues?: IntlValuesMap;
  /** Overrides the icon of the type. */
  iconName?: IconName | '';
  noIcon?: boolean;
}

/** A message within a screen, with the icon and the colours of its type. */
export const InfoBox = memo(function InfoBox(props: InfoBoxProps) {
  const { type, message, messageIntlId, messageIntlValues, iconName, noIcon = false, style, ...viewProps } = props;
  const look = InfoBoxTypes[type];
  const color = useDynamicColor(look.color);
  const [{ height = 0 }, onMessageLayout] = useLayoutSize();
  // The limit lies between two and three lines: at a scaled line height of 20 it is 50, so 40
  // stays below it and 60 exceeds it. Until the first layout the height is 0, and the icon starts
  // in the middle.
  const isLong = height > 2.5 * scaleByPixelRatio(FontTypes.BodySRegular.lineHeight);
  // The caller's `style` comes last and can override the panel's. An empty `iconName` is falsy, so
  // the type's icon is used.
  return (
    <View {...viewProps} style={[styles.panel, { backgroundColor: look.backgroundColor }, style]}>
      {!noIcon && (
        <View aria-hidden style={[styles.icon, isLong && styles.atTop]}>
          <Icon name={iconName || look.iconName} size={24} color={color} maxFontSizeMultiplier={1} />
        </View>
      )}
      <View style={styles.messageArea}>
        <Text
          type="BodySRegular"
          color={color}
          intlId={messageIntlId}
          intlValues={messageIntlValues}
          onLayout={onMessageLayout}
          style={styles.message}
        >
          {message}
        </Text>
      </View>
    </View>
  );
});

/**
 * The message area is at least as high as the icon, 24, so a single short line is centred beside
 * it.
 */
const styles = StyleSheet.create({
  panel: { flexDirection: 'row', alignItems: 'center', width: '100%', borderRadius: 8, padding: 12 },
  icon: { width: 24, height: 24, marginRight: 12 },
  atTop: { alignSelf: 'flex-start' },
  messageArea: { flex: 1, minHeight: 24, justifyContent: 'center' },
  message: { flexShrink: 1 },
});
