/*
 * Shows the text inputs of the kit. Each size in `TextInputSizes` gets a section that runs through
 * the shared `states` and ends with a search field that holds its own text. A last section shows
 * `PlainTextInput`.
 */
import { useState } from 'react';
import { PlainTextInput } from '../../PlainTextInput/PlainTextInput';
import { TextInput } from '../../TextInput/TextInput';
import type { TextInputProps } from '../../TextInput/TextInputProps';
import { type TextInputSizeName, TextInputSizes } from '../../TextInput/TextInputSizes';
import { Section, Specimen } from '../Section';

const label = { placeholder: 'E-mail' };
/**
 * `defaultValue` leaves the inputs uncontrolled, so the specimens can be edited without any state
 * here.
 */
const text = { ...label, defaultValue: 'kitchen@tarv.example' };
/**
 * The keys become specimen names and the ends of test ids, so renaming one changes an id such as
 * `TextInput.<size>.blurred`. `disabled` also sets `error`, which shows how the two combine.
 */
const states: Record<string, TextInputProps> = {
  blurred: label,
  'with text': text,
  error: { ...text, error: true, errorText: 'This address is not known' },
  'error without a text': { ...label, error: true },
  disabled: { ...text, editable: false, error: true },
  'placeholder native': { ...label, placeholderType: 'native' },
  password: { placeholder: 'Password', defaultValue: 'secret', secureTextEntry: true },
  'several lines': { placeholder: 'What went wrong?', multiline: true, minNumberOfLines: 3, maxNumberOfLines: 5 },
};

/**
 * Controlled, unlike the other specimens, because the action button has to clear the text by
 * setting the value to an empty string. Each size keeps its own text.
 */
const SearchField = ({ size }: { size: TextInputSizeName }) => {
  const [value, setValue] = useState('Soup');
  return (
    <TextInput
      size={size}
      placeholder="Search"
      placeholderType="native"
      value={value}
      onChangeText={setValue}
      leftIconName="search"
      actionIconName="close"
      actionAccessibilityLabelIntlId={$tk.global.actions.close}
      onActionPress={() => setValue('')}
      actionRequiresText
      testID={`TextInput.${size}.search`}
    />
  );
};

/**
 * `size` comes after the spread props, so a `size` in `states` would have no effect.
 */
export const TextInputSection = () => (
  <>
    {(Object.keys(TextInputSizes) as TextInputSizeName[]).map((size) => (
      <Section key={size} title={`TextInput ${size}`}>
        {Object.entries(states).map(([name, props]) => (
          <Specimen key={name} name={name} width={320}>
            <TextInput {...props} size={size} testID={`TextInput.${size}.${name}`} />
          </Specimen>
        ))}
        <Specimen name="icons" width={320}>
          <SearchField size={size} />
        </Specimen>
      </Section>
    ))}
    <Section title="PlainTextInput">
      <Specimen name="BodyLRegular" width={320}>
        <PlainTextInput fontType="BodyLRegular" placeholder="Search the menu" testID="PlainTextInput" />
      </Specimen>
    </Section>
  </>
);
