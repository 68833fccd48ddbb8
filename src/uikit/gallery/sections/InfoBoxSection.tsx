/*
 * Shows an info box of each type with a short message, then one with a long message and one
 * without an icon. The types come from the keys of the type table.
 */
import { InfoBox, type InfoBoxType, InfoBoxTypes } from '../../InfoBox/InfoBox';
import { Section, Specimen } from '../Section';

const short = 'Orders may arrive late.';
/**
 * Starts with the short text and goes on long enough to wrap over several lines at a width of 320.
 */
const long = `${short} We are working on it, and you need not do anything. Your restaurant stays open meanwhile, and all accepted orders are safe.`;

export const InfoBoxSection = () => (
  <Section title="InfoBox">
    {(Object.keys(InfoBoxTypes) as InfoBoxType[]).map((type) => (
      <Specimen key={type} name={type} width={320}>
        <InfoBox type={type} message={short} testID={`InfoBox.${type}`} />
      </Specimen>
    ))}
    <Specimen name="three lines or more" width={320}>
      <InfoBox type="main" iconName="alert-filled" message={long} testID="InfoBox.long" />
    </Specimen>
    <Specimen name="no icon" width={320}>
      <InfoBox type="info" noIcon message={short} />
    </Specimen>
  </Section>
);
