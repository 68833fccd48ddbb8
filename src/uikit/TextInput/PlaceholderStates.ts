import { InputLineHeights } from '../PlainTextInput/InputLineHeights';
import { type FontTypeName, FontTypes } from '../tokens/FontTypes';
import { type TextInputSizeName, TextInputSizes } from './TextInputSizes';

/** An animated placeholder shrinks to make room for the value, a native one disappears at the first character. */
export const PlaceholderType = { native: 'native', animated: 'animated' } as const;
export type PlaceholderTypeName = keyof typeof PlaceholderType;

export const PlaceholderStates = { normal: 'normal', shrunk: 'shrunk' } as const;
type PlaceholderState = keyof typeof PlaceholderStates;

interface Condition {
  isFocused: boolean;
  hasText: boolean;
  placeholderType: PlaceholderTypeName;
}

export const getPlaceholderState = ({ isFocused, hasText, placeholderType }: Condition): PlaceholderState =>
  placeholderType === 'animated' && (isFocused || hasText) ? 'shrunk' : 'normal';

/** Normally the placeholder is on the line of the value, shrunk it is above it. */
export function getPlaceholderStyles(size: TextInputSizeName, valueTop: number) {
  const { valueFontTypeName, shrunkPlaceholderFontTypeName, shrunkPlaceholderYOffset } = TextInputSizes[size];
  const place = (type: FontTypeName, marginTop: number) => ({
    fontSize: FontTypes[type].fontSize,
    lineHeight: InputLineHeights[type],
    marginTop,
  });
  return {
    normal: place(valueFontTypeName, valueTop),
    shrunk: place(shrunkPlaceholderFontTypeName, valueTop + shrunkPlaceholderYOffset),
  };
}
