import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OrderDisplayText } from '@/rdx/order/types';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Text, type TextProps } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { TextWithHighlight } from '../../orderRow/TextWithHighlight';
import { toTextProps } from '../../orderRow/toTextProps';

interface Props {
  caption?: Pick<TextProps, 'intlId' | 'intlValues'>;
  body: OrderDisplayText;
  addition?: OrderDisplayText;
  /** Inside the body's highlight, beside it, or in a line of its own. */
  additionPlace?: 'inside' | 'beside' | 'below';
  color?: string;
  testID: string;
}

/** One part of an order's header, with a caption above it: the client, or the courier. */
export const CardHeaderSubsection = memo(function CardHeaderSubsection(props: Props) {
  const { caption, body, addition, additionPlace = 'beside', color, testID } = props;
  const additionText = addition && (
    <TextWithHighlight highlight={addition.highlight} color={color}>
      <Text type="BodyLAccent" {...toTextProps(addition)} testID={getExtendedTestID(testID, 'additional_text')} />
    </TextWithHighlight>
  );
  const isInside = additionPlace === 'inside';
  return (
    <View style={styles.section} testID={testID}>
      {caption ? (
        <Text
          type="BodySRegular"
          color={color ?? Colors.content.secondary}
          {...caption}
          testID={getExtendedTestID(testID, 'title')}
        />
      ) : (
        <View style={styles.captionPlace} />
      )}
      <View style={additionPlace !== 'below' && styles.line}>
        <TextWithHighlight
          highlight={body.highlight}
          color={color}
          containerStyle={[styles.box, isInside && styles.wrapping]}
          containerHighlightedStyle={styles.onBackground}
          iconSize={24}
          iconStyle={styles.icon}
          testID={getExtendedTestID(testID, 'icon')}
        >
          <Text
            type="BodyLAccent"
            {...toTextProps(body)}
            style={styles.body}
            testID={getExtendedTestID(testID, 'text')}
          />
          {isInside && additionText}
        </TextWithHighlight>
        {!isInside && additionText}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  section: { alignItems: 'flex-start' },
  // Takes the height of a missing caption, so that the texts of neighbouring sections line up.
  captionPlace: { height: 20 },
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 5 },
  box: { flexShrink: 1 },
  wrapping: { flexWrap: 'wrap', columnGap: 5 },
  onBackground: { paddingHorizontal: 4 },
  icon: { marginRight: 4 },
  body: { flexShrink: 1 },
});
