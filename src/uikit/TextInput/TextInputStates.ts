/*
 * Reduces focus, error and disabling to one state, and maps that state to the colours of the
 * frame, the value and the placeholder. The tables share the same keys, so one state picks
 * matching colours from all of them.
 */
import { fieldColors } from '@/uikit/PlainTextInput/PlainTextInput';
import { Colors } from '../tokens/Colors';

export const TextInputStates = {
  blurred: 'blurred',
  focused: 'focused',
  disabled: 'disabled',
  error: 'error',
} as const;

export type TextInputState = keyof typeof TextInputStates;

interface Condition {
  isFocused: boolean;
  isDisabled: boolean;
  hasError: boolean;
}

/**
 * The order of the checks is the priority: a disabled field with an error looks disabled, and a
 * focused field with an error looks erroneous.
 */
export function getTextInputState({ isFocused, isDisabled, hasError }: Condition): TextInputState {
  if (isDisabled) return 'disabled';
  if (hasError) return 'error';
  return isFocused ? 'focused' : 'blurred';
}

const { special, bg, border } = Colors;

/**
 * `satisfies` makes a forgotten state a type error. Blurred and disabled frames look the same, and
 * differ in the colours of their contents.
 */
export const DefaultTextInputStateStyles = {
  blurred: { backgroundColor: bg.neutralSecondary, borderColor: special.nulled },
  focused: { backgroundColor: special.nulled, borderColor: border.actionPrimary },
  error: { backgroundColor: special.nulled, borderColor: border.dangerPrimary },
  disabled: { backgroundColor: bg.neutralSecondary, borderColor: special.nulled },
} satisfies Record<TextInputState, object>;

const unlessDisabled = (color: string): Record<TextInputState, string> => ({
  blurred: color,
  focused: color,
  error: color,
  disabled: fieldColors.disabled,
});

export const DefaultTextInputValueColors = unlessDisabled(fieldColors.value);
/** Also used for the icons in the field. */
export const DefaultPlaceholderColors = unlessDisabled(fieldColors.placeholder);
