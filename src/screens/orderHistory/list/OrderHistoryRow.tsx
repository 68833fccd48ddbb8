import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { Symbols } from '@/foundation/texts/Symbols';
import { getFormattedTimeString } from '@/foundation/time/formatting';
import { useIntl } from '@/foundation/translations/useIntl';
import { checkIfProviderHaveToTakeCash } from '@/orderEngine/prices';
import { touchables } from '@/platform/touchables';
import type { RootState } from '@/rdx/allReducers';
import { selectAppLocale } from '@/rdx/locales/slice';
import { HomeStackNavigation, OrderHistoryNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectFocusedHistoricOrderId, selectOrderFromHistoryById } from '@/rdx/orderHistory/selectors';
import type { HistoricOrder } from '@/rdx/orderHistory/types';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { PriceLabel } from '../labels/PriceLabel';
import {
  getClientName,
  getColorForProviderState,
  getFinalPrice,
  intlIdForOrderState,
  isUnpaidDineInOrder,
} from '../labels/pastOrders';
import { RatingLabel } from '../labels/RatingLabel';

/** All rows have this height, so that the list can compute their positions. */
export const HISTORY_ROW_HEIGHT = 76;

interface Props {
  orderId: number;
  providerId: number;
  /** Without it, a press opens the order on a screen of its own. */
  onItemPress?(orderId: number): void;
  shouldHighlightFocusedOrder?: boolean;
  testID: string;
}

interface PartProps {
  order: HistoricOrder;
  testID: string;
}

const Touchable = touchables.withoutFeedback;
const { OrderHistoryStack } = HomeStackNavigation.Routes;
const { OrderHistoryOrderDetails } = OrderHistoryNavigation.Routes;

const Client = ({ order, testID }: PartProps) => {
  const name = getClientName(order, useIntl());
  const isDineIn = order.delivery_type === 'dine_in';
  if (name === '') return null;
  return (
    <View style={styles.line}>
      {isDineIn && <Icon name="food-filled" size={24} testID={getExtendedTestID(testID, 'dineInIcon')} />}
      <Text
        type="BodyMRegular"
        numberOfLines={1}
        style={styles.name}
        testID={getExtendedTestID(testID, isDineIn ? 'tableNumber' : 'eaterName')}
      >
        {name}
      </Text>
    </View>
  );
};

const Price = ({ order, testID }: PartProps) => {
  const tip = order.waiter_tip?.price_str;
  return (
    <View style={styles.line}>
      <PriceLabel
        text={getFinalPrice(order).price_str}
        isCashOrder={checkIfProviderHaveToTakeCash(order)}
        isUnpaidDineInOrder={isUnpaidDineInOrder(order)}
        isSmall
        textType="BodyMRegular"
        testID={getExtendedTestID(testID, 'priceLabel')}
      />
      {!!tip && (
        <PriceLabel
          text={`${Symbols.plusAggregator}${tip}`}
          isSmall
          textType="BodyMRegular"
          testID={getExtendedTestID(testID, 'tipLabel')}
        />
      )}
    </View>
  );
};

const Outcome = ({ order, testID }: PartProps) => {
  const { rating, order_state } = order;
  return (
    <View style={styles.line}>
      {rating && (
        <RatingLabel
          rating={rating.rating_value}
          shouldDisplayCommentBubble={Boolean(rating.comment || rating.highlights?.length)}
          testID={getExtendedTestID(testID, 'ratingLabel')}
        />
      )}
      <Text
        type="BodySRegular"
        color={getColorForProviderState(order_state)}
        intlId={order_state && intlIdForOrderState[order_state]}
        testID={getExtendedTestID(testID, 'state')}
      />
    </View>
  );
};

const useOpenOrder = ({ orderId, providerId, onItemPress }: Props) => {
  const dispatch = useDispatch();
  return () => {
    if (onItemPress) return onItemPress(orderId);
    const params = { screen: OrderHistoryOrderDetails, params: { orderId, providerId } };
    dispatch(navigateAction({ appRoute: OrderHistoryStack, params }));
  };
};

/** Selects a boolean, so that a tap only renders the two rows that change. */
const selectIsFocused = (state: RootState, orderId: number) => selectFocusedHistoricOrderId(state) === orderId;

/** One past order in the list. */
export const OrderHistoryRow = memo(function OrderHistoryRow(props: Props) {
  const { orderId, shouldHighlightFocusedOrder = false, testID } = props;
  const order = useSelectorWithArgs(selectOrderFromHistoryById, orderId);
  const locale = useSelector(selectAppLocale);
  const isFocused = useSelectorWithArgs(selectIsFocused, orderId) && shouldHighlightFocusedOrder;
  const openOrder = useOpenOrder(props);
  if (!order) return null;
  const time = getFormattedTimeString(order.order_waiting_confirmation_transition_timestamp, locale);
  return (
    <Touchable
      role="button"
      aria-selected={isFocused}
      onPress={openOrder}
      style={[styles.row, isFocused && styles.focused]}
      testID={testID}
    >
      <View style={styles.left}>
        <Client order={order} testID={testID} />
        <Text
          type="BodySRegular"
          color={Colors.content.secondary}
          numberOfLines={1}
          testID={getExtendedTestID(testID, 'timeRef')}
        >
          {`${time}, #${order.order_reference_id}`}
        </Text>
      </View>
      <View style={styles.right}>
        <Price order={order} testID={testID} />
        <Outcome order={order} testID={testID} />
      </View>
    </Touchable>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 8,
    height: HISTORY_ROW_HEIGHT,
    paddingHorizontal: 24,
    paddingVertical: 16,
  },
  // The smaller background and its margins add up to the height of the other rows.
  focused: {
    height: HISTORY_ROW_HEIGHT - 20,
    marginVertical: 10,
    paddingVertical: 6,
    backgroundColor: Colors.layer.floor1,
  },
  left: { flexShrink: 1 },
  right: { alignItems: 'flex-end' },
  name: { flexShrink: 1 },
  line: { flexDirection: 'row', alignItems: 'center', columnGap: 4 },
});
