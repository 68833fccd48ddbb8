/*
 * Shows the client's highlights as chips with the comment beneath them, in a card of its own.
 * Either part can be absent, and without both there is no card at all. The rating value itself is
 * shown by OrderFacts.
 */
import { StyleSheet, View } from 'react-native';
import type { ApiPastOrder } from '@/api/contract/records/history';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { CardWithRoundEdges } from '@/screens/orderManagement/orderCard/CardWithRoundEdges';
import { Chip } from '@/uikit/Chip/Chip';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';

/**
 * All fields are optional because the caller spreads the order's rating into the props. For an
 * order without a rating that passes nothing, and nothing is rendered.
 */
type Props = Partial<Pick<NonNullable<ApiPastOrder['rating']>, 'comment' | 'highlights'>>;

const ids = $tid.screens.OrderHistory.details.clientSection;

/** The client's feedback on an order, in addition to the rating. */
export const OrderHistoryDetailsRating = ({ comment, highlights = [] }: Props) => {
  // An empty comment counts as none. An omitted list has become an empty one through its default,
  // so its length can be read here and below.
  if (!comment && highlights.length === 0) return null;
  return (
    <CardWithRoundEdges
      style={styles.card}
      testID={getExtendedTestID($tid.screens.OrderHistory.details.section, 'clientSection')}
    >
      <Text
        type="HeadingXS"
        intlId={$tk.screens.OrderHistory.clientFeedback}
        style={styles.heading}
        testID={ids.title}
      />
      {highlights.length > 0 && (
        <View style={[styles.highlights, comment !== undefined && styles.beforeComment]} testID={ids.highlights}>
          {highlights.map(({ key, localisedText }) => (
            <Chip key={key} size="small" label={localisedText} />
          ))}
        </View>
      )}
      {comment && (
        <View style={styles.line}>
          <Icon name="bubble-filled" size={18} testID={ids.icon} />
          <Text type="BodyMRegular" style={styles.comment} testID={ids.comment}>
            {comment}
          </Text>
        </View>
      )}
    </CardWithRoundEdges>
  );
};

/**
 * The comment takes the width that the icon leaves, so that a long text wraps inside the card.
 */
const styles = StyleSheet.create({
  card: { paddingHorizontal: 24, paddingVertical: 16, marginBottom: 8 },
  heading: { marginBottom: 8 },
  highlights: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 8 },
  beforeComment: { marginBottom: 8 },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: 8, marginTop: 8 },
  comment: { flex: 1 },
});
