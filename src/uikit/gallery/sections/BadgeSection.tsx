/*
 * Shows the badge in two ways: once per preset at size "m", and once per size in a fixed set of
 * forms. Both lists come from the keys of the badge tables, so a new preset or size turns up here
 * without a change.
 */
import { Badge, type BadgeProps } from '../../Badge/Badge';
import { type BadgePresetName, BadgePresets, type BadgeSizeName, BadgeSizes } from '../../Badge/BadgeSizes';
import { Section, Specimen } from '../Section';

/**
 * The const assertion keeps the icon name a literal type; as a plain string it would not fit a
 * prop that accepts only known names.
 */
const icon = { iconName: 'star-filled' } as const;
/** Twice as wide as high. */
const picture = {
  iconImage: {
    uri: `data:image/svg+xml,${encodeURIComponent(
      '<svg xmlns="http://www.w3.org/2000/svg" width="48" height="24"><rect width="24" height="24" fill="#FFD400"/><rect x="24" width="24" height="24" fill="#5B68F6"/></svg>',
    )}`,
  },
};
const label = 'New';

/**
 * Size is left out because each form is drawn in each size. The key serves as caption and as the
 * end of the test ID, for example "Badge.m.round", so renaming one changes that ID.
 */
const forms: Record<string, BadgeProps> = {
  label: { label },
  icons: { label, startAssets: [icon], endAssets: [{ iconName: 'clock' }] },
  'a picture': { label, startAssets: [picture] },
  round: { label, endAssets: [icon], roundCorners: true },
  square: { startAssets: [icon], forceSquareShape: true },
  empty: {},
};

export const BadgeSection = () => (
  <>
    <Section title="Badge presets">
      {(Object.keys(BadgePresets) as BadgePresetName[]).map((preset) => (
        <Specimen key={preset} name={preset} width={120}>
          <Badge preset={preset} size="m" label={label} startAssets={[icon]} />
        </Specimen>
      ))}
      <Specimen name="own colours" width={120}>
        <Badge size="m" label={label} backgroundColor="#4450D5" contentColor="#FFF0A8" startAssets={[icon]} />
      </Specimen>
    </Section>
    {(Object.keys(BadgeSizes) as BadgeSizeName[]).map((size) => (
      <Section key={size} title={`Badge ${size}`}>
        {Object.entries(forms).map(([name, props]) => (
          <Specimen key={name} name={name}>
            <Badge {...props} size={size} testID={`Badge.${size}.${name}`} />
          </Specimen>
        ))}
      </Section>
    ))}
  </>
);
