import { type ComponentType, memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { MessageId } from '@/foundation/keys/messageIds';
import { touchables } from '@/platform/touchables';
import type { TouchableProps } from '@/platform/touchables/contract';
import { Icon } from '@/uikit/Icon/Icon';
import type { IntlValuesMap } from '@/uikit/Text/FormattedMessage';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import type { IconName } from '@/uikit/tokens/iconGlyphs';

export const ChipSizes = {
  small: {
    labelType: 'BodySRegular',
    paddingHorizontal: 8,
    paddingVertical: 6,
    iconSize: 16,
    iconMargin: 2,
    /** Subtracted from the padding on the icon's side. */
    iconTightening: 2,
    starSize: 12,
    emojiTightening: 1,
  },
  medium: {
    labelType: 'BodySAccent',
    paddingHorizontal: 12,
    paddingVertical: 8,
    iconSize: 20,
    iconMargin: 2,
    iconTightening: 4,
    starSize: 14,
    emojiTightening: 2,
  },
  large: {
    labelType: 'BodyMAccent',
    paddingHorizontal: 12,
    paddingVertical: 8,
    iconSize: 22,
    iconMargin: 4,
    iconTightening: 4,
    starSize: 16,
    emojiTightening: 3,
  },
} as const;

export type ChipSizeName = keyof typeof ChipSizes;

/**
 * Emoji, and the joiners and modifiers in emoji that consist of several characters. Written as ranges, because not every
 * JavaScript engine supports the Unicode property for emoji.
 */
const SYMBOLS = [
  '\\u{1F000}-\\u{1FAFF}', // pictures, flags and skin tones
  '\\u{2600}-\\u{27BF}', // weather, signs, dingbats
  '\\u{2B00}-\\u{2BFF}',
  '\\u{2300}-\\u{23FF}', // watch, hourglass, media keys
  '\\u{203C}\\u{2049}\\u{2122}\\u{2139}\\u{2194}-\\u{21AA}\\u{25AA}-\\u{25FE}\\u{3030}\\u{303D}\\u{3297}\\u{3299}',
  '\\u{FE0F}\\u{20E3}\\u{E0020}-\\u{E007F}', // emoji style, keycap, flags of regions
].join('');

/** Creates a new pattern for every call, because patterns with the global flag store where the last match ended. */
const emojiRegex = () => new RegExp(`[0-9#*]\\u{FE0F}?\\u{20E3}|[${SYMBOLS}]|\\u{200D}(?=[${SYMBOLS}])`, 'gu');

export const removeEmojis = (text: string): string => text.replace(emojiRegex(), '').trim();

export function getStartsOrEndsWithEmoji(text?: string | null) {
  const characters = Array.from(text ?? '');
  const isEmoji = (character = '') => emojiRegex().test(character);
  return { hasEmojiStart: isEmoji(characters[0]), hasEmojiEnd: isEmoji(characters.at(-1)) };
}

interface ChipContent {
  size: ChipSizeName;
  label?: string;
  adjustForEmoji: boolean;
  hasIcon: boolean;
}

/** Icons and emoji contain some empty space themselves, so the padding beside them is smaller. */
export function getChipPadding({ size, label, adjustForEmoji, hasIcon }: ChipContent) {
  const { paddingHorizontal, paddingVertical, iconTightening, emojiTightening } = ChipSizes[size];
  const { hasEmojiStart, hasEmojiEnd } = getStartsOrEndsWithEmoji(adjustForEmoji ? label : undefined);
  const besideIcon = hasIcon ? iconTightening : 0;
  return {
    paddingVertical,
    paddingLeft: paddingHorizontal - (hasEmojiStart ? emojiTightening : 0),
    paddingRight: paddingHorizontal - (hasEmojiEnd ? emojiTightening : besideIcon),
  };
}

type AreaProps = Pick<
  TouchableProps,
  'onPress' | 'activeOpacity' | 'hitSlop' | 'testID' | 'accessibilityRole' | 'accessibilityLabel'
>;

interface ChipProps extends AreaProps {
  size: ChipSizeName;
  label?: string;
  labelIntlId?: MessageId;
  labelIntlValues?: IntlValuesMap;
  labelTestID?: string;
  /** Shown after the label, beside a star. */
  rating?: string | number;
  iconName?: IconName;
  active?: boolean;
  /** Reduces the padding where the label starts or ends with an emoji. */
  adjustForEmoji?: boolean;
  TouchableComponent?: ComponentType<TouchableProps>;
  style?: StyleProp<ViewStyle>;
}

/** A small label on a coloured background. */
export const Chip = memo(function Chip(props: ChipProps) {
  const { size, label, labelIntlId, labelIntlValues, labelTestID, rating, iconName, ...others } = props;
  const {
    active = false,
    adjustForEmoji = false,
    TouchableComponent = touchables.dimming,
    style,
    ...areaProps
  } = others;
  const { labelType, iconSize, iconMargin, starSize } = ChipSizes[size];
  const color = active ? Colors.static.content.keyLight : Colors.content.primary;
  const padding = getChipPadding({ size, label, adjustForEmoji, hasIcon: Boolean(iconName) });
  return (
    <TouchableComponent
      activeOpacity={0.7}
      tabIndex={areaProps.onPress ? 0 : -1}
      {...areaProps}
      style={[styles.chip, padding, active && styles.active, style]}
    >
      <Text type={labelType} color={color} intlId={labelIntlId} intlValues={labelIntlValues} testID={labelTestID}>
        {label}
      </Text>
      {rating ? (
        <View style={styles.rating}>
          <Icon name="star-filled" size={starSize} color={color} />
          <Text type={labelType} color={color} style={styles.ratingText}>
            {rating}
          </Text>
        </View>
      ) : null}
      {iconName && <Icon name={iconName} size={iconSize} color={color} style={{ marginLeft: iconMargin }} />}
    </TouchableComponent>
  );
});

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: Colors.bg.neutralSecondary,
  },
  active: { backgroundColor: Colors.bg.actionPrimary },
  rating: { flexDirection: 'row', alignItems: 'center', marginLeft: 2 },
  ratingText: { marginLeft: 2 },
});
