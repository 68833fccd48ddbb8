/*
 * Draws a thumbs-down and a thumbs-up button from one table and reports which of them was pressed.
 * It keeps no state: the highlight follows the rating that the caller passes in, so it moves only
 * once the caller passes another one.
 */
import { StyleSheet, View } from 'react-native';
import { touchables } from '@/platform/touchables';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { Icon } from '@/uikit/Icon/Icon';
import { Colors } from '@/uikit/tokens/Colors';

/**
 * NO_RATING has no entry in the thumbs, so passing it leaves both of them without a highlight.
 */
export const RatingType = { NO_RATING: 'no_rating', NEGATIVE: 'negative', POSITIVE: 'positive' } as const;
export type RatingType = (typeof RatingType)[keyof typeof RatingType];

interface Props {
  currentRating: RatingType;
  /**
   * Also called for the thumb that is already highlighted, since presses aren't compared with the
   * current rating.
   */
  onItemPress(rating: Exclude<RatingType, 'no_rating'>): void;
  shouldUseCompactButtons?: boolean;
  testID?: string;
}

const Touchable = touchables.dimming;

// The emoji serve as labels, because screen readers read out their names in the user's language.
const thumbs = [
  {
    rating: RatingType.NEGATIVE,
    emoji: '👎',
    icon: 'thumbs-down',
    background: Colors.bg.dangerSecondary,
    color: Colors.content.dangerSecondary,
  },
  {
    rating: RatingType.POSITIVE,
    emoji: '👍',
    icon: 'thumbs-up',
    background: Colors.bg.positiveSecondary,
    color: Colors.content.actionPrimary,
  },
] as const;

/** Buttons to rate the courier. The current rating is coloured. */
export const CourierRating = ({ currentRating, onItemPress, shouldUseCompactButtons, testID }: Props) => (
  <View style={styles.thumbs} testID={getExtendedTestID(testID, 'courierRating')}>
    {thumbs.map(({ rating, emoji, icon, background, color }) => {
      // Drives the pressed state for screen readers, the background and the icon colour together,
      // so they can't disagree.
      const isGiven = rating === currentRating;
      return (
        <Touchable
          key={rating}
          role="button"
          aria-label={emoji}
          aria-pressed={isGiven}
          takesEffectAtOnce
          onPress={() => onItemPress(rating)}
          style={[styles.thumb, shouldUseCompactButtons && styles.compact, isGiven && { backgroundColor: background }]}
        >
          <Icon name={icon} size={24} color={isGiven ? color : Colors.content.primary} />
        </Touchable>
      );
    })}
  </View>
);

/**
 * The compact style comes after the basic one in the style array, so its 36 replaces the 56 and
 * the rest stays. A radius of 32 is more than half of either size (28 and 18), which makes both
 * buttons round.
 */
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
