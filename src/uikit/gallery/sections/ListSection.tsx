/*
 * Shows list rows, label stacks and chips with fixed texts. Only the radio rows hold state; the
 * other specimens just vary their props. The chips are drawn once per entry of the size table,
 * plain and active with a rating and an icon.
 */
import { useState } from 'react';
import { Chip, type ChipSizeName, ChipSizes } from '../../Chip/Chip';
import { BannerLabelStack, LabelStack } from '../../LabelStack/LabelStack';
import { ListItem } from '../../ListItem/ListItem';
import { RadioButton } from '../../RadioButton/RadioButton';
import { Section, Specimen } from '../Section';

/**
 * The texts serve as title, as React key and as the value that marks the choice, so they must
 * differ from each other.
 */
const reasons = ['Kitchen too busy', 'Out of stock'];

/**
 * Returns an array of rows without a wrapper, which is why each row carries a key.
 */
const Choice = () => {
  // Holds the chosen text and not a flag per row, so two rows cannot be selected at once. The
  // first reason is selected from the start.
  const [chosen, setChosen] = useState(reasons[0]);
  return reasons.map((reason) => {
    // Given to both the row and its radio button, so a press on either selects the reason.
    // Choosing the selected one again changes nothing.
    const choose = () => setChosen(reason);
    return (
      <ListItem
        key={reason}
        title={reason}
        onPress={choose}
        hideDivider
        right={<RadioButton value={chosen === reason} onPress={choose} aria-label={reason} />}
      />
    );
  });
};

/**
 * Shared by the three stacks, so that they differ only in alignment, order and variant.
 */
const labels = { primaryLabel: 'Margherita', secondaryLabel: 'Available again at 18:00' };

export const ListSection = () => (
  <>
    <Section title="ListItem">
      <Specimen name="title, icons" width={320}>
        <ListItem title="Printer" left="print" right="chevron-right" testID="ListItem.title" />
      </Specimen>
      <Specimen name="subtitle below" width={320}>
        <ListItem title="Printer" subtitle="Connected" left="print" right="checkmark" testID="ListItem.subtitle" />
      </Specimen>
      <Specimen name="subtitle above, not interactive" width={320}>
        <ListItem title="Printer" subtitle="Connected" subtitlePosition="above" interactive={false} />
      </Specimen>
      <Specimen name="radio buttons" width={320}>
        <Choice />
      </Specimen>
    </Section>
    <Section title="LabelStack">
      <Specimen name="start" width={200}>
        <LabelStack {...labels} />
      </Specimen>
      <Specimen name="center, reversed" width={200}>
        <LabelStack {...labels} alignment="center" isReversed />
      </Specimen>
      <Specimen name="banner" width={200}>
        <BannerLabelStack {...labels} />
      </Specimen>
    </Section>
    <Section title="Chip">
      {(Object.keys(ChipSizes) as ChipSizeName[]).map((size) => (
        <Specimen key={size} name={size}>
          <Chip size={size} label="Well packed" />
          <Chip size={size} label="Well packed" active rating={4.8} iconName="chevron-down" />
        </Specimen>
      ))}
    </Section>
  </>
);
