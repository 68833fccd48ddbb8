import { StyleSheet, View } from 'react-native';
import { touchables } from '@/platform/touchables';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Icon } from '@/uikit/Icon/Icon';
import { Colors } from '@/uikit/tokens/Colors';

/** What the thumbs show. */
export const RatingType = { NO_RATING: 'no_rating', NEGATIVE: 'negative', POSITIVE: 'positive' } as const;
export type RatingType = (typeof RatingType)[keyof typeof RatingType];

interface Props {
  currentRating: RatingType;
  onItemPress(rating: Exclude<RatingType, 'no_rating'>): void;
  shouldUseCompactButtons?: boolean;
  testID?: string;
}

const Touchable = touchables.dimming;

// Screen readers say the signs' names in the user's own language.
const thumbs = [
  {
    rating: RatingType.NEGATIVE,
    sign: '👎',
    icon: 'thumbs-down',
    background: Colors.bg.dangerSecondary,
    color: Colors.content.dangerSecondary,
  },
  {
    rating: RatingType.POSITIVE,
    sign: '👍',
    icon: 'thumbs-up',
    background: Colors.bg.positiveSecondary,
    color: Colors.content.actionPrimary,
  },
] as const;

/** A thumb down and a thumb up for the courier; the one that was given is coloured. */
export const CourierRating = ({ currentRating, onItemPress, shouldUseCompactButtons, testID }: Props) => (
  <View style={styles.thumbs} testID={getExtendedTestID(testID, 'courierRating')}>
    {thumbs.map(({ rating, sign, icon, background, color }) => {
      const isGiven = rating === currentRating;
      return (
        <Touchable
          key={rating}
          role="button"
          aria-label={sign}
          aria-pressed={isGiven}
          onPress={() => onItemPress(rating)}
          style={[styles.thumb, shouldUseCompactButtons && styles.compact, isGiven && { backgroundColor: background }]}
        >
          <Icon name={icon} size={24} color={isGiven ? color : Colors.content.primary} />
        </Touchable>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  thumbs: { flexDirection: 'row', columnGap: 16 },
  thumb: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 32,
    backgroundColor: Colors.bg.neutralSecondary,
  },
  compact: { width: 36, height: 36 },
});
