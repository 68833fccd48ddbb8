/*
 * Draws each glyph of the icon table at size 24 with its name below, so new glyphs appear by
 * themselves.
 */
import { Icon } from '../../Icon/Icon';
import { type IconName, iconGlyphs } from '../../tokens/iconGlyphs';
import { Section, Specimen } from '../Section';

export const IconSection = () => (
  <Section title="Icon">
    {(Object.keys(iconGlyphs) as IconName[]).map((name) => (
      <Specimen key={name} name={name} width={104}>
        <Icon name={name} size={24} />
      </Specimen>
    ))}
  </Section>
);
