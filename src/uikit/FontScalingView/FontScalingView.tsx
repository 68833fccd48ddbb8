import { StyleSheet, View, type ViewProps } from 'react-native';
import { Text } from '../Text/Text';
import type { FontTypeName } from '../tokens/FontTypes';

interface FontScalingViewProps extends ViewProps {
  fontType?: FontTypeName;
  maxFontSizeMultiplier?: number;
}

/** A row as high as one line of text, so that its children are centred on the first line of a label beside it. */
export const FontScalingView = (props: FontScalingViewProps) => {
  const { fontType = 'BodyMRegular', maxFontSizeMultiplier, style, children, ...viewProps } = props;
  return (
    <View {...viewProps} style={[styles.row, style]}>
      <Text type={fontType} maxFontSizeMultiplier={maxFontSizeMultiplier} aria-hidden style={styles.line}>
        {' '}
      </Text>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  line: { width: 0 },
});
