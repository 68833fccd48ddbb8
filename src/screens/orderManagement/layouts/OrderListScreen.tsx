import { StyleSheet, View } from 'react-native';
import { StatusBarContainer } from '@/screens/availability/StatusBarContainer';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { OrderListPane } from './OrderListPane';

/** The order list as a screen of its own. */
export const OrderListScreen = () => (
  <>
    <FocusAwareStatusBar barStyle="light-content" />
    <StatusBarContainer />
    <View style={styles.list}>
      <OrderListPane />
    </View>
  </>
);

const styles = StyleSheet.create({ list: { flex: 1, backgroundColor: StaticDarkColors.layer.floor1 } });
