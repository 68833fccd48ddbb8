/*
 * Builds the first card of a past order's details. getFacts turns the order into a list of plain
 * entries, in display order and with their texts already translated or formatted, and OrderFacts
 * picks a row for each: a plain one or, for a courier who can be rated, one with buttons. The
 * client's rating follows as a line of its own, because its value is a component and not a string.
 * A press on a rating button is passed on to the caller, and nothing is stored here.
 */
import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import { Symbols } from '@/foundation/texts/Symbols';
import type { MessageFormatter } from '@/foundation/translations/MessageFormatter';
import { useIntl } from '@/foundation/translations/useIntl';
import { selectAppLocale } from '@/rdx/locales/slice';
import type { HistoricOrder } from '@/rdx/orderHistory/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { ZIndex } from '@/screens/generic/ZIndex';
import {
  formatOrderHistoryDate,
  getClientName,
  getColorForProviderState,
  getFinalPrice,
  intlIdForOrderState,
} from '@/screens/orderHistory/labels/pastOrders';
import { RatingLabel } from '@/screens/orderHistory/labels/RatingLabel';
import { CardWithRoundEdges } from '@/screens/orderManagement/orderCard/CardWithRoundEdges';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { CourierRating, RatingType } from './CourierRating';

/** Android can't draw a dotted border on a single side, so a cover hides all of the border but the bottom. */
const DashedLine = () => (
  <View style={styles.leader}>
    <View style={styles.dots} />
    <View style={styles.cover} />
  </View>
);

/**
 * The value is passed as children, so that a line can hold a text, an icon with a text or a rating
 * label.
 */
interface LineProps extends PropsWithChildren {
  labelId: MessageId;
  labelTestID: string;
  testID?: string;
}

/** A label on the left and its value on the right, with a dotted line between them. */
const Line = ({ labelId, labelTestID, testID, children }: LineProps) => (
  <View style={styles.line} testID={testID}>
    <Text type="BodyMRegular" intlId={labelId} testID={labelTestID} />
    <DashedLine />
    {children}
  </View>
);

/**
 * Entries are spread into FactRow as props, so a field added here reaches the row without further
 * wiring.
 */
interface Fact {
  labelId: MessageId;
  value: string;
  valueColor?: string;
  isTable?: boolean;
  /** The courier, with buttons to rate them. */
  isRatedCourier?: boolean;
}

const texts = $tk.screens.OrderHistory;

/** Undefined for orders that weren't delivered: those at a table, and those that the client picked up. */
const getCourier = ({ delivery_type, order_type, courier }: HistoricOrder, intl: MessageFormatter) => {
  // Checked before the courier id, so these orders get no courier line even if they carry an id.
  if (delivery_type === 'dine_in' || delivery_type === 'takeaway') return undefined;
  if (delivery_type === 'own_delivery' && order_type === 'parallel') {
    // Without isRatedCourier this becomes a plain row, with a fixed text in place of a name and no
    // rating buttons.
    return { value: intl.formatMessage({ id: $tk.global.ownDelivery }) };
  }
  // The id decides whether there is a line, and the name only fills it. A courier with an id but
  // an empty name is shown as Symbols.empty and can still be rated.
  return courier.courier_id ? { value: courier.partial_name || Symbols.empty, isRatedCourier: true } : undefined;
};

/** The lines of the first card. Values that the order doesn't have are left out. */
const getFacts = (order: HistoricOrder, intl: MessageFormatter, locale?: string): Fact[] => {
  const { order_state, eater, courier } = order;
  // Stays empty for an order without a state. The status line is then kept, with an empty value.
  const state = order_state && intlIdForOrderState[order_state];
  const clientPhone = eater.own_delivery_info?.phone_number;
  const courierLine = getCourier(order, intl);
  const time = formatOrderHistoryDate(order.order_waiting_confirmation_transition_timestamp, locale);
  // Gives an array with one line or none, to be spread into the list below. Undefined, null and an
  // empty string all give none.
  const withText = (labelId: MessageId, value?: string | null) => (value ? [{ labelId, value }] : []);
  // The labels must differ from each other, because OrderFacts uses them as React keys. The
  // courier's phone depends on the number alone, not on whether there is a courier line.
  return [
    {
      labelId: texts.status,
      value: state ? intl.formatMessage({ id: state }) : '',
      valueColor: getColorForProviderState(order_state),
    },
    { labelId: texts.timeDate, value: time },
    { labelId: texts.totalValue, value: getFinalPrice(order).price_str },
    { labelId: texts.orderId, value: `#${order.order_reference_id}` },
    { labelId: texts.client, value: getClientName(order, intl), isTable: order.delivery_type === 'dine_in' },
    ...withText(texts.clientPhone, clientPhone),
    ...(courierLine ? [{ labelId: texts.courier, ...courierLine }] : []),
    ...withText(texts.courierPhone, courier.phone_number),
    ...withText(texts.vatCode, eater.vat_code),
  ];
};

interface Props {
  order: HistoricOrder;
  onRateCourier(rating: Exclude<RatingType, 'no_rating'>): void;
}

const ids = $tid.screens.OrderHistory.details;
const sectionId = (name: string) => getExtendedTestID(ids.section, name);

/**
 * The test IDs derive from the label, so each row has its own although they all share this
 * component.
 */
const FactRow = ({ labelId, value, valueColor, isTable }: Fact) => {
  const testID = getExtendedTestID(ids.detailsRow, labelId);
  return (
    <Line labelId={labelId} labelTestID={getExtendedTestID(testID, 'label')} testID={testID}>
      {isTable && <Icon name="food-filled" size={24} testID={getExtendedTestID(testID, 'icon')} />}
      <Text type="BodyMRegular" color={valueColor} style={styles.value} testID={getExtendedTestID(testID, 'value')}>
        {value}
      </Text>
    </Line>
  );
};

/** In portrait the rating buttons are below the name, because phones are too narrow for both. */
const CourierRow = ({ fact, order, onRateCourier }: Props & { fact: Fact }) => {
  // Landscape puts full-size buttons beside the name, portrait puts compact ones below it. A style
  // of false adds nothing in React Native, so in portrait the outer views simply stack their
  // content.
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

/** The state of the order, its time and price, the client and the courier. */
export const OrderFacts = (props: Props) => {
  const { order } = props;
  // The hooks run while the arguments are evaluated, ahead of everything conditional, so their
  // order is the same on each render.
  const facts = getFacts(order, useIntl(), useSelector(selectAppLocale));
  return (
    <CardWithRoundEdges hideTopBorders style={styles.card} testID={sectionId('firstSection')}>
      {facts.map((fact) =>
        fact.isRatedCourier ? (
          <CourierRow key={fact.labelId} fact={fact} {...props} />
        ) : (
          <FactRow key={fact.labelId} {...fact} />
        ),
      )}
      {order.rating && (
        <Line labelId={texts.clientRating} labelTestID={sectionId('clientRating')}>
          <RatingLabel rating={order.rating.rating_value} testID={sectionId('ratingLabel')} />
        </Line>
      )}
    </CardWithRoundEdges>
  );
};

/**
 * The leader is 20 high with the dots in its lowest 8, from 12 to 20, and their bottom border at
 * 19 to 20. The cover spans 11 to 19, so just that border stays visible; changing one of these
 * numbers means checking the others. The cover's colour has to match the surface behind it. If a
 * long value wraps to a new row, its automatic left margin still pushes it to the right. Beside
 * the buttons, -8 cuts the line's margin of 24 to a gap of 16.
 */
const styles = StyleSheet.create({
  card: { paddingBottom: 16, marginBottom: 8 },
  courier: { flexDirection: 'row', alignItems: 'center' },
  courierName: { flex: 1, marginRight: -8 },
  thumbsBeside: { marginTop: 16, marginRight: 24 },
  thumbsBelow: { alignSelf: 'flex-end', marginTop: 8, marginRight: 24 },
  line: { flexDirection: 'row', flexWrap: 'wrap', marginTop: 16, marginHorizontal: 24 },
  value: { flexShrink: 1, marginLeft: 'auto', textAlign: 'right' },
  leader: { flex: 1, minWidth: 16, height: 20, marginHorizontal: 8, justifyContent: 'flex-end' },
  dots: { height: 8, borderWidth: 1, borderStyle: 'dotted', borderColor: Colors.border.neutralSecondary },
  cover: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 1,
    height: 8,
    backgroundColor: Colors.layer.floor1,
    zIndex: ZIndex.max,
  },
});
