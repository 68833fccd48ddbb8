/*
 * Shows the three on/off controls side by side, one section per control, with a specimen for each
 * fixed state and a live one to try.
 */
import { useState } from 'react';
import { CheckBox } from '../../CheckBox/CheckBox';
import { RadioButton } from '../../RadioButton/RadioButton';
import { Toggle } from '../../Toggle/Toggle';
import { Section, Specimen } from '../Section';

/**
 * These specimens get no `onValueChange`, so they only show a state. `off` passes no `value` at
 * all.
 */
const states = {
  off: {},
  on: { value: true },
  'off, disabled': { disabled: true },
  'on, disabled': { value: true, disabled: true },
};
/**
 * The keys serve as section titles and as test id prefixes, as in `Toggle.on`.
 */
const controls = { Toggle, CheckBox, RadioButton };

export const SwitchSection = () => {
  // One value drives the live specimen of all three controls, so switching one switches the
  // others.
  const [value, setValue] = useState(false);
  return (
    <>
      {Object.entries(controls).map(([name, Control]) => (
        <Section key={name} title={name}>
          {Object.entries(states).map(([state, props]) => (
            <Specimen key={state} name={state} width={96}>
              <Control {...props} aria-label={state} testID={`${name}.${state}`} />
            </Specimen>
          ))}
          {Control === CheckBox && (
            <Specimen name="indeterminate" width={96}>
              <CheckBox value isIndeterminate aria-label="indeterminate" />
            </Specimen>
          )}
          <Specimen name="try it" width={96}>
            <Control value={value} onValueChange={setValue} aria-label="try it" testID={`${name}.live`} />
          </Specimen>
        </Section>
      ))}
    </>
  );
};
