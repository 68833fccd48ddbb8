import { type RouteProp, useRoute } from '@react-navigation/native';
import { type RefObject, useCallback, useEffect, useMemo, useRef } from 'react';
import { SectionList, type SectionListRenderItem, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { config } from '@/config';
import { PullToRefresh } from '@/platform/pullToRefresh';
import { populateNextNewerPageFlowStartedAction } from '@/rdx/orderHistory/actions';
import {
  selectFocusedHistoricOrderId,
  selectHasNewerOrders,
  selectIsLoadingNewerPagesOrDetails,
  selectIsLoadingOlderPagesOrDetails,
  selectIsPopulatingNextNewerPage,
} from '@/rdx/orderHistory/selectors';
import type { OrderHistoryDaySection } from '@/rdx/orderHistory/types';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { Separator } from '@/screens/generic/options/Separator';
import { getIndexTestID } from '@/screens/generic/testIds';
import type { OrderHistoryParamList } from '@/screens/orderHistory/layouts/OrderHistoryParamList';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import { getDayHeaderHeight, OrderHistoryDayHeader } from './OrderHistoryDayHeader';
import { HISTORY_ROW_HEIGHT, OrderHistoryRow } from './OrderHistoryRow';
import { useOlderOrders } from './useOlderOrders';

/** Gives the list time to render first. */
const SCROLL_DELAY_MS = 500;

/** In landscape, scrolls to the requested order. This happens only once, so as not to disturb the user's own scrolling. */
const useFocusedOrderInView = (
  list: RefObject<SectionList<number, OrderHistoryDaySection> | null>,
  sections: OrderHistoryDaySection[],
) => {
  const orderId = useSelector(selectFocusedHistoricOrderId);
  const isLandscape = useIsAppContentOrientationLandscape();
  const isDone = useRef(false);

  useEffect(() => {
    if (!isLandscape || orderId === undefined || isDone.current) return;
    const sectionIndex = sections.findIndex(({ data }) => data.includes(orderId));
    const row = sections[sectionIndex]?.data.indexOf(orderId);
    if (row === undefined) return;
    // The newest order, on which the screen opens, is at the top already.
    isDone.current = sectionIndex + row === 0;
    if (isDone.current) return;
    const timer = setTimeout(() => {
      isDone.current = true;
      // The list counts a section's header as its first item.
      list.current?.scrollToLocation({ sectionIndex, itemIndex: row + 1, viewPosition: 0, animated: false });
    }, SCROLL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [list, sections, orderId, isLandscape]);
};

const LINE_HEIGHT = 1;

/** The heights of a section's items in the order of the list: its header, its rows with their separators, its footer. */
const measureSection = ({ dayTimestamp, data, index }: OrderHistoryDaySection, hideSectionGaps: boolean) => [
  dayTimestamp === undefined ? 0 : getDayHeaderHeight(!hideSectionGaps && index > 0),
  ...data.map((_, row) => HISTORY_ROW_HEIGHT + (row < data.length - 1 ? LINE_HEIGHT : 0)),
  hideSectionGaps ? LINE_HEIGHT : 0,
];

/** The position of each item, so that the list can scroll to any order without rendering those before it. */
const layOutSections = (sections: OrderHistoryDaySection[], hideSectionGaps: boolean) => {
  const lengths = sections.flatMap((section) => measureSection(section, hideSectionGaps));
  const offsets: number[] = [];
  let height = 0;
  for (const length of lengths) {
    offsets.push(height);
    height += length;
  }
  return {
    height,
    getItemLayout: (_: unknown, index: number) => ({
      index,
      length: lengths[index] ?? 0,
      offset: offsets[index] ?? height,
    }),
  };
};

interface Props {
  orderHistoryDaySections: OrderHistoryDaySection[];
  /** Leaves no gaps between the days, as in the landscape layout. */
  hideSectionGaps?: boolean;
  onItemPress?(orderId: number): void;
  shouldHighlightFocusedOrder?: boolean;
}

const listId = $tid.screens.OrderHistory.list.list;

/** Renders two screens of rows in each direction, in small batches, to keep scrolling smooth. */
const RENDER_WINDOW = { windowSize: 5, maxToRenderPerBatch: 5 };

const LineBetweenRows = () => <Separator style={styles.inset} />;

const LoadingOlderOrders = () =>
  useSelector(selectIsLoadingOlderPagesOrDetails) && (
    <View style={styles.loading}>
      <Spinner size={32} />
    </View>
  );

/** There are newer orders to load only when the history was opened at a past order. */
const useNewerOrders = (providerId: number) => {
  const dispatch = useDispatch();
  const isLoading = useSelector(selectIsLoadingNewerPagesOrDetails);
  const hasNewerOrders = useSelector(selectHasNewerOrders);
  const refresh = useCallback(() => {
    if (hasNewerOrders && !isLoading) dispatch(populateNextNewerPageFlowStartedAction({ providerId }));
  }, [dispatch, providerId, hasNewerOrders, isLoading]);
  return (
    <PullToRefresh
      refreshing={useSelector(selectIsPopulatingNextNewerPage)}
      enabled={hasNewerOrders}
      onRefresh={refresh}
    />
  );
};

/** Past orders by day, newest first. Scrolling down loads older ones, pulling down loads newer ones. */
export const OrderHistoryList = (props: Props) => {
  const {
    orderHistoryDaySections: sections,
    hideSectionGaps = false,
    onItemPress,
    shouldHighlightFocusedOrder,
  } = props;
  const { providerId } = useRoute<RouteProp<OrderHistoryParamList, 'OrderHistoryOrderList'>>().params;
  const list = useRef<SectionList<number, OrderHistoryDaySection>>(null);
  const { height, getItemLayout } = useMemo(
    () => layOutSections(sections, hideSectionGaps),
    [sections, hideSectionGaps],
  );
  const pullToRefresh = useNewerOrders(providerId);
  const scrolling = useOlderOrders(providerId, height);
  useFocusedOrderInView(list, sections);

  const renderHeader = useCallback(
    ({ section: { dayTimestamp, index } }: { section: OrderHistoryDaySection }) =>
      dayTimestamp === undefined ? null : (
        <OrderHistoryDayHeader
          dayStartTimestamp={dayTimestamp}
          providerId={providerId}
          renderBorders={!hideSectionGaps && index > 0}
          backgroundColor={hideSectionGaps ? Colors.layer.floor0Grouped : undefined}
        />
      ),
    [providerId, hideSectionGaps],
  );
  const renderRow: SectionListRenderItem<number, OrderHistoryDaySection> = useCallback(
    ({ item }) => (
      <OrderHistoryRow
        orderId={item}
        providerId={providerId}
        onItemPress={onItemPress}
        shouldHighlightFocusedOrder={shouldHighlightFocusedOrder}
        testID={getIndexTestID(listId, item)}
      />
    ),
    [providerId, onItemPress, shouldHighlightFocusedOrder],
  );

  return (
    <SectionList
      ref={list}
      sections={sections}
      keyExtractor={String}
      renderSectionHeader={renderHeader}
      renderItem={renderRow}
      ItemSeparatorComponent={LineBetweenRows}
      renderSectionFooter={hideSectionGaps ? LineBetweenRows : undefined}
      ListFooterComponent={LoadingOlderOrders}
      stickySectionHeadersEnabled={false}
      getItemLayout={getItemLayout}
      initialNumToRender={config.orderHistoryPageSize}
      {...RENDER_WINDOW}
      refreshControl={pullToRefresh}
      {...scrolling}
      style={styles.list}
      testID={listId}
    />
  );
};

const styles = StyleSheet.create({
  list: { flex: 1 },
  inset: { marginHorizontal: 24 },
  loading: { alignItems: 'center', paddingVertical: 16 },
});
