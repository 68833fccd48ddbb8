import { StyleSheet } from 'react-native';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import { Symbols } from '@/foundation/texts/Symbols';
import { Text } from '@/uikit/Text/Text';

interface Props {
  /** The section with index 0 has no gap above its heading. */
  section: { title?: LocalisedString | null; index: number };
}

/** The heading of a category in lists that cover the whole menu. */
export const CategoryHeading = ({ section: { title, index } }: Props) => (
  <Text type="HeadingXS" style={index > 0 && styles.gap}>
    {title?.value || Symbols.empty}
  </Text>
);

const styles = StyleSheet.create({ gap: { marginTop: 40 } });
