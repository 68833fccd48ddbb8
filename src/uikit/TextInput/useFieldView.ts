/*
 * Keeps the focus and the typed text of a field, and derives from them and the props the view that
 * its parts share. The handlers update this state and then call those of the caller, so they have
 * to replace the caller's handlers on the input.
 */
import { useState } from 'react';
import { type FontScaling, useFontScaling } from '../useFontScaling';
import { type FieldLayout, fieldLayouts } from './fieldLayouts';
import type { TextInputProps } from './TextInputProps';
import { getTextInputState, type TextInputState } from './TextInputStates';

/** What the icons, the text and the error message of a field need to know about it. */
export interface FieldView {
  state: TextInputState;
  /**
   * Kept beside `state`, which hides the focus of an erroneous field, because the placeholder
   * shrinks on focus even then.
   */
  isFocused: boolean;
  hasText: boolean;
  layout: FieldLayout;
  scaling: FontScaling;
}

type Handlers = Required<Pick<TextInputProps, 'onFocus' | 'onBlur' | 'onChangeText'>>;

export function useFieldView(props: TextInputProps): [view: FieldView, handlers: Handlers] {
  const { value, defaultValue, editable, error = false, size = 'Regular' } = props;
  const [isFocused, setIsFocused] = useState(false);
  // Only used while the field is uncontrolled.
  const [ownText, setOwnText] = useState(defaultValue ?? value ?? '');

  const handlers: Handlers = {
    onFocus: (event) => {
      setIsFocused(true);
      props.onFocus?.(event);
    },
    onBlur: (event) => {
      setIsFocused(false);
      props.onBlur?.(event);
    },
    onChangeText: (text) => {
      setOwnText(text);
      props.onChangeText?.(text);
    },
  };
  // A missing `editable` means enabled. A given `value` wins over the typed text, even if it is
  // empty.
  const view: FieldView = {
    state: getTextInputState({ isFocused, isDisabled: editable === false, hasError: error }),
    isFocused,
    hasText: (value ?? ownText) !== '',
    layout: fieldLayouts[size],
    scaling: useFontScaling(props),
  };
  return [view, handlers];
}
