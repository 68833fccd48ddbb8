import { type ChipSizeName, ChipSizes } from './ChipSizes';
import { getStartsOrEndsWithEmoji } from './emojis';

interface ChipContent {
  size: ChipSizeName;
  label?: string;
  adjustForEmoji: boolean;
  hasIcon: boolean;
}

/** An icon or an emoji brings air of its own, so the padding beside it is less. */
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
