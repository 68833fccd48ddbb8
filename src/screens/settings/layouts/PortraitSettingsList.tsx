/*
 * Puts the settings header, the list and the close button below one another as one screen. The
 * list is not told to show the selected entry, as the landscape pane does, since no page stands
 * beside it here.
 */
import { StyleSheet, View } from 'react-native';
import { OrderManagementNavigation } from '@/rdx/navigation/routes';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { Colors } from '@/uikit/tokens/Colors';
import { SettingsList } from '../SettingsList';
import { CloseAppButton } from './CloseAppButton';
import { SettingsNav } from './SettingsNav';

/**
 * SettingsNav passes this on as the params of the order stack, so its arrow opens this screen
 * there.
 */
const orderList = { screen: OrderManagementNavigation.Routes.OrderManagementOrderList };

/** The first screen of the settings in portrait. */
export const PortraitSettingsList = () => (
  <SafeAreaWrapper>
    <SettingsNav backParams={orderList} />
    <View style={styles.content}>
      <SettingsList />
      <CloseAppButton orientation="portrait" style={styles.closeButton} />
    </View>
  </SafeAreaWrapper>
);

const styles = StyleSheet.create({
  content: { flex: 1, backgroundColor: Colors.layer.floor1 },
  closeButton: { marginHorizontal: 24, marginBottom: 24 },
});
