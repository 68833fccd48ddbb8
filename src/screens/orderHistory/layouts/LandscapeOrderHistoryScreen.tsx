import { useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { setFocusedHistoricOrderIdAction } from '@/rdx/orderHistory/actions';
import { selectFocusedHistoricOrderId } from '@/rdx/orderHistory/selectors';
import type { OrderHistoryDaySection } from '@/rdx/orderHistory/types';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { ErrorWithRestartButton } from '@/screens/generic/ErrorWithRestartButton';
import { GenericSpinnerScreen } from '@/screens/generic/GenericSpinnerScreen';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { Colors } from '@/uikit/tokens/Colors';
import { OrderHistoryDetails } from '../details/OrderHistoryDetails';
import { EmptyOrderHistory } from '../list/EmptyOrderHistory';
import { OrderHistoryList } from '../list/OrderHistoryList';
import { HistoryTitle } from './HistoryTitle';
import { useOrderHistory } from './useOrderHistory';

const ids = $tid.screens.OrderHistory;

/** The selected order. At first this is the newest one. */
const useFocusedOrder = (sections: OrderHistoryDaySection[]) => {
  const dispatch = useDispatch();
  const orderId = useSelector(selectFocusedHistoricOrderId);
  const focus = useCallback(
    (id: number) => void dispatch(setFocusedHistoricOrderIdAction({ orderId: id })),
    [dispatch],
  );
  const newestId = sections[0]?.data[0];
  useEffect(() => {
    if (orderId === undefined && newestId !== undefined) focus(newestId);
  }, [orderId, newestId, focus]);
  return { orderId, focus };
};

const Panes = ({ sections }: { sections: OrderHistoryDaySection[] }) => {
  const { orderId, focus } = useFocusedOrder(sections);
  return (
    <>
      <View style={styles.list} testID={ids.list.view}>
        <OrderHistoryList
          orderHistoryDaySections={sections}
          hideSectionGaps
          shouldHighlightFocusedOrder
          onItemPress={focus}
        />
      </View>
      <View style={styles.details} testID={ids.details.view}>
        <OrderHistoryDetails orderId={orderId} testID={ids.details.order} />
      </View>
    </>
  );
};

/** The past orders of one provider, beside the selected order. */
export const LandscapeOrderHistoryScreen = () => {
  const { sections, hasFailed, isOpening, hasOrders, initialize } = useOrderHistory();
  if (isOpening) return <GenericSpinnerScreen navProps={{ titleComponent: HistoryTitle }} spinnerSize={48} />;
  return (
    <SafeAreaWrapper>
      <PortraitNav titleComponent={HistoryTitle} backBtnTestID={$tid.navigation.orderHistoryBackBtn} />
      {hasFailed ? (
        <CenteringContainer>
          <ErrorWithRestartButton
            type="error"
            intlIdTitle={$tk.errors.OrderHistory.fetching}
            onRetryPress={initialize}
          />
        </CenteringContainer>
      ) : (
        <View style={styles.panes} testID={ids.view}>
          {hasOrders ? <Panes sections={sections} /> : <EmptyOrderHistory />}
        </View>
      )}
    </SafeAreaWrapper>
  );
};

const styles = StyleSheet.create({
  panes: { flex: 1, flexDirection: 'row' },
  list: { width: 360, backgroundColor: Colors.layer.floor0Grouped },
  details: { flex: 1 },
});
