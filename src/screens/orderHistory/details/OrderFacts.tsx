import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useIntl } from '@/foundation/translations/useIntl';
import { selectAppLocale } from '@/rdx/locales/slice';
import type { HistoricOrder } from '@/rdx/orderHistory/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { CardWithRoundEdges } from '@/screens/orderManagement/orderCard/CardWithRoundEdges';
import { RatingLabel } from '../labels/RatingLabel';
import { CourierRating, RatingType } from './CourierRating';
import { getOrderDetailsData, type OrderFact } from './getOrderDetailsData';
import { LabelledLine, OrderHistoryDetailsRow } from './OrderHistoryDetailsRow';

interface Props {
  order: HistoricOrder;
  onRateCourier(rating: Exclude<RatingType, 'no_rating'>): void;
}

const ids = $tid.screens.OrderHistory.details;
const sectionId = (name: string) => getExtendedTestID(ids.section, name);

const FactRow = ({ labelId, isRatedCourier: _, ...fact }: OrderFact) => (
  <OrderHistoryDetailsRow
    {...fact}
    label={useIntl().formatMessage({ id: labelId })}
    testID={getExtendedTestID(ids.detailsRow, labelId)}
  />
);

/** On a phone the thumbs have no room beside the name. */
const CourierRow = ({ fact, order, onRateCourier }: Props & { fact: OrderFact }) => {
  const isLandscape = useIsAppContentOrientationLandscape();
  return (
    <View style={isLandscape && styles.courier}>
      <View style={isLandscape && styles.courierName}>
        <FactRow {...fact} />
      </View>
      <View style={isLandscape ? styles.thumbsBeside : styles.thumbsBelow}>
        <CourierRating
          currentRating={order.courier.provider_rating?.type ?? RatingType.NO_RATING}
          onItemPress={onRateCourier}
          shouldUseCompactButtons={!isLandscape}
        />
      </View>
    </View>
  );
};

const OrderHistoryRatingRow = ({ rating }: { rating: number }) => (
  <LabelledLine
    label={useIntl().formatMessage({ id: $tk.screens.OrderHistory.clientRating })}
    labelTestID={sectionId('clientRating')}
  >
    <RatingLabel rating={rating} testID={sectionId('ratingLabel')} />
  </LabelledLine>
);

/** What became of the order, when, and who had to do with it. */
export const OrderFacts = (props: Props) => {
  const { order } = props;
  const facts = getOrderDetailsData(order, useIntl(), useSelector(selectAppLocale));
  return (
    <CardWithRoundEdges hideTopBorders style={styles.card} testID={sectionId('firstSection')}>
      {facts.map((fact) =>
        fact.isRatedCourier ? (
          <CourierRow key={fact.labelId} fact={fact} {...props} />
        ) : (
          <FactRow key={fact.labelId} {...fact} />
        ),
      )}
      {order.rating && <OrderHistoryRatingRow rating={order.rating.rating_value} />}
    </CardWithRoundEdges>
  );
};

const styles = StyleSheet.create({
  card: { paddingBottom: 16, marginBottom: 8 },
  courier: { flexDirection: 'row', alignItems: 'center' },
  courierName: { flex: 1, marginRight: -8 },
  thumbsBeside: { marginTop: 16, marginRight: 24 },
  thumbsBelow: { alignSelf: 'flex-end', marginTop: 8, marginRight: 24 },
});
