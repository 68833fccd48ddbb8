import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { TextInput } from '@/uikit/TextInput/TextInput';
import type { TextInputProps, TextInputRef } from '@/uikit/TextInput/TextInputProps';
import type { Validator } from './validators';

export interface ValidatedInputRef {
  focus(): void;
  /** Leaves the field, lets it complain, and tells whether there was no reason to. */
  blurAndValidate(): boolean;
}

interface Props extends Omit<TextInputProps, 'ref' | 'error' | 'onBlur'> {
  value: string;
  validator: Validator;
  ref?: Ref<ValidatedInputRef>;
}

/** A field that says what is wrong with its text, once it has held any or was left. The caller's own message comes first. */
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
