/*
 * Shows three snack bars that one button hides and shows together.
 */
import { useState } from 'react';
import { Button } from '../../Button/Button';
import { SnackBar, type SnackBarProps } from '../../SnackBar/SnackBar';
import { Section, Specimen } from '../Section';

/**
 * Shared by the three entries, which differ in title and number of buttons.
 */
const message = 'Order 1108 was handed over to the courier.';
const snackBars: Record<string, SnackBarProps> = {
  message: { message },
  'title, one button': { title: 'Handed over', message, buttonText: 'Undo' },
  'two buttons': { title: 'Handed over', message, buttonText: 'Undo', secondaryButtonText: 'Details' },
};

export const SnackBarSection = () => {
  // One flag for all bars. They stay mounted when it turns false and only get a new visible prop;
  // the relative position keeps each in the flow of its specimen.
  const [visible, setVisible] = useState(true);
  return (
    <Section title="SnackBar">
      {Object.entries(snackBars).map(([name, props]) => (
        <Specimen key={name} name={name} width={320}>
          <SnackBar {...props} visible={visible} style={{ position: 'relative' }} />
        </Specimen>
      ))}
      <Button type="SecondarySmall" testID="snackBar.switch" onPress={() => setVisible(!visible)}>
        {visible ? 'Hide' : 'Show'}
      </Button>
    </Section>
  );
};
