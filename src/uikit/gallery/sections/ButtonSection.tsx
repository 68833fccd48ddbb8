/*
 * Draws a section for each button type, and then one for the kinds of press feedback. Types and
 * feedback kinds are read from the style tables, so additions there appear by themselves. Each
 * type gets six specimens: the four shared states, one with an icon and a label, and one with an
 * icon only.
 */
import { ButtonAnimationType, type ButtonTypeName, ButtonTypes } from '@/uikit/Button/ButtonStyles';
import { Button } from '../../Button/Button';
import type { ButtonProps } from '../../Button/ButtonProps';
import { Section, Specimen } from '../Section';

/**
 * The states are forced through props, so pressed and pending can be seen without touching
 * anything. The keys also end the test IDs, as in "SecondarySmall.pending".
 */
const states: Record<string, Partial<ButtonProps>> = {
  normal: {},
  pressed: { pressed: true },
  pending: { pending: true },
  disabled: { disabled: true },
};

/**
 * Object.keys is typed as string[], hence the cast back to the type names.
 */
const typeNames = Object.keys(ButtonTypes) as ButtonTypeName[];

export const ButtonSection = () => (
  <>
    {typeNames.map((type) => (
      <Section key={type} title={`Button ${type}`}>
        {Object.entries(states).map(([name, props]) => (
          <Specimen key={name} name={name}>
            <Button {...props} type={type} testID={`${type}.${name}`}>
              Accept order
            </Button>
          </Specimen>
        ))}
        <Specimen name="icon">
          <Button type={type} iconName="print">
            Print
          </Button>
        </Specimen>
        <Specimen name="icon alone">
          <Button type={type} iconName="close" aria-label="Close" />
        </Specimen>
      </Section>
    ))}
    <Section title="Button press feedback">
      {Object.values(ButtonAnimationType).map((animationType) => (
        <Specimen key={animationType} name={animationType}>
          <Button animationType={animationType} iconName="refresh" testID={`feedback.${animationType}`}>
            Hold me
          </Button>
        </Specimen>
      ))}
      <Specimen name="long label" width={200}>
        <Button intlId={$tk.errors.internetConnection} />
      </Specimen>
    </Section>
  </>
);
