import { memo, useEffect } from 'react';
import { PixelRatio, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import type { Price } from '@/api/contract/records/shared';
import { config } from '@/config';
import { Symbols } from '@/foundation/texts/Symbols';
import { useIntl } from '@/foundation/translations/useIntl';
import { selectAppLocale } from '@/rdx/locales/slice';
import { fetchTotalsForOrderHistoryDayHeaderAsyncAction } from '@/rdx/orderHistory/actions';
import { selectTotalsForOrderHistoryHeader } from '@/rdx/orderHistory/selectors';
import type { OrderHistoryDayTotals } from '@/rdx/orderHistory/types';
import { getFullDayTimeWindow } from '@/rdx/orderHistory/types/timeWindows';
import { Separator } from '@/screens/generic/options/Separator';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { scaleByPixelRatio } from '@/uikit/scaleByPixelRatio';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { FontTypes } from '@/uikit/tokens/FontTypes';
import { formatOrderHistoryDay } from '../labels/pastOrders';

const CURVE = 15;
const GAP = 8;
const PADDING = 12;
const LINE = FontTypes.BodyMAccent.lineHeight;

/** The heights of the date and of the totals depend on the system's font size. */
const getDateHeight = () => scaleByPixelRatio(LINE);
const getTotalsHeight = () => 2 * getDateHeight();

/** The list needs the height before rendering. With borders, the header includes the end of the previous day's card. */
export const getDayHeaderHeight = (renderBorders: boolean) =>
  PADDING + getDateHeight() + getTotalsHeight() + PADDING + 1 + (renderBorders ? CURVE + GAP : 0);

/** How many characters of normal size fit on one line, in every language, where the list is 360 points wide. */
const LETTERS_IN_A_LINE = 34;

interface Props {
  dayStartTimestamp: number;
  providerId: number;
  /** Closes the card of the day above and begins a new one. */
  renderBorders: boolean;
  backgroundColor?: string;
}

const ids = $tid.screens.OrderHistory.list.summary;

/** Lists the totals of several currencies, with non-breaking spaces so that no amount is split between lines. */
const writeSum = (prices: Price[]) =>
  prices.map(({ price_str }) => price_str.replaceAll(' ', '\u00A0')).join(Symbols.plusAggregator);

const useTotals = (dayStartTimestamp: number, providerId: number) => {
  const dispatch = useDispatch();
  const totals = useSelectorWithArgs(selectTotalsForOrderHistoryHeader, dayStartTimestamp);
  const isUnknown = totals === undefined;
  useEffect(() => {
    if (!isUnknown) return;
    const { earlierTimestamp, laterTimestamp } = getFullDayTimeWindow(dayStartTimestamp);
    const mostOrders = config.maxOrderHistoryEntryLimitPerTimeWindow;
    dispatch(
      fetchTotalsForOrderHistoryDayHeaderAsyncAction.request({
        start_ts: earlierTimestamp,
        end_ts: laterTimestamp,
        providerId,
        page_size: mostOrders,
        limit: mostOrders,
        dayStartTimestamp,
      }),
    );
  }, [dispatch, isUnknown, dayStartTimestamp, providerId]);
  return totals;
};

/** The day's totals, or nothing if they couldn't be loaded. */
const Totals = ({ totals, day }: { totals?: OrderHistoryDayTotals; day: string }) => {
  const intl = useIntl();
  if (!totals || totals.state === 'waiting') return <Spinner size={24} />;
  const { totalOrderCount, totalsByCurrency = [] } = totals;
  if (!totalOrderCount) return null;
  const sales = intl.formatMessage(
    { id: $tk.components.OrderHistoryTableSection.price },
    { value: writeSum(totalsByCurrency) },
  );
  // A smaller font and line height make room for a third line.
  const isLong = sales.length * PixelRatio.getFontScale() > LETTERS_IN_A_LINE;
  const look = isLong ? ({ type: 'BodySAccent', style: styles.narrow } as const) : ({ type: 'BodyMAccent' } as const);
  return (
    <>
      <Text
        {...look}
        numberOfLines={1}
        intlId={$tk.components.OrderHistoryTableSection.count}
        intlValues={{ value: totalOrderCount }}
        testID={getExtendedTestID(ids.orderCount, day)}
      />
      {/* When every order of a day failed, there is no amount, and no currency in which to show a zero. */}
      {totalsByCurrency.length > 0 && (
        <Text {...look} numberOfLines={isLong ? 2 : 1} testID={getExtendedTestID(ids.totalPrice, day)}>
          {sales}
        </Text>
      )}
    </>
  );
};

/** The header of a day in the history, with the day's totals. */
export const OrderHistoryDayHeader = memo(function OrderHistoryDayHeader(props: Props) {
  const { dayStartTimestamp, providerId, renderBorders, backgroundColor = Colors.layer.floor1 } = props;
  const locale = useSelector(selectAppLocale);
  const totals = useTotals(dayStartTimestamp, providerId);
  const day = String(dayStartTimestamp);
  return (
    <>
      {renderBorders && (
        <View style={styles.gap}>
          <View style={styles.endOfDayAbove} />
        </View>
      )}
      <View
        style={[styles.box, renderBorders && styles.curved, { backgroundColor }]}
        testID={getExtendedTestID(ids.view, day)}
      >
        <Text type="BodyMAccent" numberOfLines={1} testID={getExtendedTestID(ids.date, day)}>
          {formatOrderHistoryDay(dayStartTimestamp, locale)}
        </Text>
        <View style={[styles.totals, { height: getTotalsHeight() }]}>
          <Totals totals={totals} day={day} />
        </View>
      </View>
      <Separator />
    </>
  );
});

const styles = StyleSheet.create({
  gap: { height: CURVE + GAP, backgroundColor: Colors.layer.floor0Grouped },
  endOfDayAbove: {
    height: CURVE,
    borderBottomLeftRadius: CURVE,
    borderBottomRightRadius: CURVE,
    backgroundColor: Colors.layer.floor1,
  },
  box: { paddingHorizontal: 24, paddingVertical: PADDING },
  curved: { borderTopLeftRadius: CURVE, borderTopRightRadius: CURVE },
  totals: { alignItems: 'flex-start', justifyContent: 'center' },
  narrow: { lineHeight: (2 * LINE) / 3 },
});
