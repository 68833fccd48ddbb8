import { StyleSheet, View } from 'react-native';
import { ErrorWithRestartButton } from '@/screens/generic/ErrorWithRestartButton';
import { GenericSpinnerScreen } from '@/screens/generic/GenericSpinnerScreen';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { EmptyOrderHistory } from '../list/EmptyOrderHistory';
import { OrderHistoryList } from '../list/OrderHistoryList';
import { HistoryTitle } from './HistoryTitle';
import { useOrderHistory } from './useOrderHistory';

const ids = $tid.screens.OrderHistory;

/** The past orders of one provider. What was loaded stays when more cannot be had. */
export const PortraitOrderHistoryListScreen = () => {
  const { sections, hasFailed, isOpening, hasOrders, initialize } = useOrderHistory();
  if (isOpening) return <GenericSpinnerScreen navProps={{ titleComponent: HistoryTitle }} spinnerSize={48} />;
  return (
    <SafeAreaWrapper testID={ids.view}>
      <PortraitNav
        intlTitle={$tk.screens.OrderHistory.title}
        backBtnTestID={$tid.navigation.orderHistoryBackBtn}
        titleTestID={$tid.navigation.landscapeOrderHistory.title}
      />
      <View style={styles.body} testID={ids.list.view}>
        {hasFailed && (
          <View style={styles.error}>
            <ErrorWithRestartButton
              type="error"
              intlIdTitle={$tk.errors.OrderHistory.fetching}
              onRetryPress={initialize}
            />
          </View>
        )}
        {hasOrders || hasFailed ? <OrderHistoryList orderHistoryDaySections={sections} /> : <EmptyOrderHistory />}
      </View>
    </SafeAreaWrapper>
  );
};

const styles = StyleSheet.create({ body: { flex: 1 }, error: { padding: 24 } });
