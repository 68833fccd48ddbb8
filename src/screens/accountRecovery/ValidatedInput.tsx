import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { TextInput } from '@/uikit/TextInput/TextInput';
import type { TextInputProps, TextInputRef } from '@/uikit/TextInput/TextInputProps';
import type { Validator } from './validators';

export interface ValidatedInputRef {
  focus(): void;
  /** Removes the focus, shows the error if there is one, and returns whether the text is valid. */
  blurAndValidate(): boolean;
}

interface Props extends Omit<TextInputProps, 'ref' | 'error' | 'onBlur'> {
  value: string;
  validator: Validator;
  ref?: Ref<ValidatedInputRef>;
}

/** A text field that shows its validation error after the first change or blur. The caller's `errorIntlId` has priority. */
export const ValidatedInput = ({ ref, validator, errorIntlId, ...props }: Props) => {
  const field = useRef<TextInputRef>(null);
  const [isTouched, setIsTouched] = useState(false);
  const failure = validator(props.value);
  useImperativeHandle(ref, () => ({
    focus: () => field.current?.focus(),
    blurAndValidate: () => {
      field.current?.blur();
      setIsTouched(true);
      return !failure;
    },
  }));
  return (
    <TextInput
      autoCapitalize="none"
      autoCorrect={false}
      {...props}
      {...(errorIntlId ? { errorIntlId } : failure)}
      error={Boolean(errorIntlId || (isTouched && failure))}
      onChangeText={(text) => {
        setIsTouched(true);
        props.onChangeText?.(text);
      }}
      onBlur={() => setIsTouched(true)}
      ref={field}
    />
  );
};
