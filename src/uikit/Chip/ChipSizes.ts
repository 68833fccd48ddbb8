export const ChipSizes = {
  small: {
    labelType: 'BodySRegular',
    paddingHorizontal: 8,
    paddingVertical: 6,
    iconSize: 16,
    iconMargin: 2,
    /** What the icon's own side loses of its padding. */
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
