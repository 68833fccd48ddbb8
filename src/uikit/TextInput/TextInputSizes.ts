/** Text styles and distances of the framed field. Fields of both sizes have the same height. */
export const TextInputSizes = {
  Regular: {
    basePadding: 16,
    valueFontTypeName: 'BodyMRegular',
    iconFontTypeName: 'BodyMRegular',
    actionButtonFontTypeName: 'BodySRegular',
    errorMessageFontTypeName: 'BodySRegular',
    shrunkPlaceholderFontTypeName: 'BodySRegular',
    shrunkPlaceholderYOffset: -10,
    shrunkValueYOffset: 9,
  },
  Large: {
    basePadding: 16,
    valueFontTypeName: 'BodyLRegular',
    iconFontTypeName: 'BodyLRegular',
    actionButtonFontTypeName: 'BodyMRegular',
    errorMessageFontTypeName: 'BodyMRegular',
    shrunkPlaceholderFontTypeName: 'BodyMRegular',
    shrunkPlaceholderYOffset: -11.5,
    shrunkValueYOffset: 10,
  },
} as const;

export type TextInputSizeName = keyof typeof TextInputSizes;
