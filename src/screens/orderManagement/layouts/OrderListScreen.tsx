import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { StatusBarContainer } from '@/screens/availability/StatusBarContainer';
import { useIsUpOrJustLeft } from '@/screens/generic/doubleTaps';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { OrderListPane } from './OrderListPane';

/**
 * The order list as a screen of its own. It comes back by itself after a command, and takes no touches for a moment then:
 * of several quick taps on one order's button, the next would open another order, and the one after it move that on.
 */
export const OrderListScreen = () => {
  const isGuarded = useIsUpOrJustLeft(!useIsFocused());
  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" />
      <StatusBarContainer />
      <View style={[styles.list, isGuarded && styles.guarded]}>
        <OrderListPane />
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: StaticDarkColors.layer.floor1 },
  guarded: { pointerEvents: 'none' },
});
