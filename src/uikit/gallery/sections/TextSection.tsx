/*
 * Shows a sample line in each text style, then one text taken from a message id.
 */
import { Text } from '../../Text/Text';
import { type FontTypeName, FontTypes } from '../../tokens/FontTypes';
import { Section, Specimen } from '../Section';

/**
 * The list comes from the keys of `FontTypes`, so a new style appears here by itself.
 */
export const TextSection = () => (
  <Section title="Text">
    {(Object.keys(FontTypes) as FontTypeName[]).map((type) => (
      <Specimen key={type} name={type} width={330}>
        <Text type={type} numberOfLines={1} accessibilityRole="text">
          Order 1108 · €24.50
        </Text>
      </Specimen>
    ))}
    <Specimen name="intlId" width={330}>
      <Text type="BodyMRegular" intlId={$tk.errors.internetConnection} />
    </Specimen>
  </Section>
);
