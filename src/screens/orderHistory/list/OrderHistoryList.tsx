import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useMemo, useRef } from 'react';
import { SectionList, type SectionListRenderItem, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { config } from '@/config';
import { PullToRefresh } from '@/platform/pullToRefresh';
import { populateNextNewerPageFlowStartedAction } from '@/rdx/orderHistory/actions';
import {
  selectHasNewerOrders,
  selectIsLoadingNewerPagesOrDetails,
  selectIsLoadingOlderPagesOrDetails,
  selectIsPopulatingNextNewerPage,
} from '@/rdx/orderHistory/selectors';
import type { OrderHistoryDaySection } from '@/rdx/orderHistory/types';
import { Separator } from '@/screens/generic/options/Separator';
import { getIndexTestID } from '@/screens/generic/testIds';
import { Spinner } from '@/uikit/Spinner/Spinner';
import { Colors } from '@/uikit/tokens/Colors';
import type { OrderHistoryParamList } from '../layouts/OrderHistoryParamList';
import { layOutSections } from './layOutSections';
import { OrderHistoryDayHeader } from './OrderHistoryDayHeader';
import { OrderHistoryRow } from './OrderHistoryRow';
import { useFocusedOrderInView } from './useFocusedOrderInView';
import { useOlderOrders } from './useOlderOrders';

interface Props {
  orderHistoryDaySections: OrderHistoryDaySection[];
  /** Lets the days follow one another directly, as in a pane. */
  hideSectionGaps?: boolean;
  onItemPress?(orderId: number): void;
  shouldHighlightFocusedOrder?: boolean;
}

const listId = $tid.screens.OrderHistory.list.list;

/** Two screens of rows each way, a few at a time, so that scrolling never waits for them. */
const DRAWN_AHEAD = { windowSize: 5, maxToRenderPerBatch: 5 };

const LineBetweenRows = () => <Separator style={styles.inset} />;

const LoadingOlderOrders = () =>
  useSelector(selectIsLoadingOlderPagesOrDetails) && (
    <View style={styles.loading}>
      <Spinner size={32} />
    </View>
  );

/** Newer orders are left only when the history was opened somewhere in the past. */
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

/** Past orders by day, newest first. It asks for older and newer ones as it is moved. */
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
      {...DRAWN_AHEAD}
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
