import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';

const BEST_RATING = 5;
const LOWEST_GOOD_RATING = 4;
const color = Colors.static.content.keyLight;

interface Props {
  rating: number;
  /** The client also left a comment. */
  shouldDisplayCommentBubble?: boolean;
  testID: string;
}

/** The client's rating of an order. */
export const RatingLabel = memo(function RatingLabel({ rating, shouldDisplayCommentBubble, testID }: Props) {
  return (
    <View style={[styles.label, rating >= LOWEST_GOOD_RATING && styles.good]} testID={testID}>
      <Text type="BodySRegular" color={color} testID={getExtendedTestID(testID, 'rating')}>
        {`${rating}/${BEST_RATING}`}
      </Text>
      {shouldDisplayCommentBubble && (
        <Icon name="bubble-filled" size={14} color={color} testID={getExtendedTestID(testID, 'commentIcon')} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  label: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: 4,
    paddingHorizontal: 4,
    borderRadius: 4,
    backgroundColor: Colors.bg.dangerPrimary,
  },
  good: { backgroundColor: Colors.bg.actionPrimary },
});
