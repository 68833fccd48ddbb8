import { StyleSheet, View } from 'react-native';
import { Settings } from '@/rdx/settings/slice';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { Colors } from '@/uikit/tokens/Colors';
import { createSettingToggle } from '../createSettingToggle';

const texts = $tk.screens.OrderSettings;
const ids = $tid.screens.OrderSettingsScreen;

const ShowPreparationCompletionTimestampToggle = createSettingToggle(
  Settings.enableDisplayingPreparationCompletionTimestamp,
  {
    intlId: texts.showPreparationCompletionTimestampToggle,
    detailsIntlId: texts.showPreparationCompletionTimestampToggleDetails,
    shouldWrapText: true,
    testID: ids.showPreparationCompletionTimestampToggle,
  },
);

/** How orders are shown, beside the list of settings. */
export const OrderSettingsLandscape = () => (
  <View style={styles.page} testID={ids.view}>
    <ShowPreparationCompletionTimestampToggle />
  </View>
);

/** How orders are shown, as a screen of its own. */
export const OrderSettingsPortrait = () => (
  <SafeAreaWrapper>
    <PortraitNav intlTitle={texts.title} backBtnTestID={$tid.navigation.orderSettingsBackBtn} />
    <OrderSettingsLandscape />
  </SafeAreaWrapper>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24, backgroundColor: Colors.layer.floor1 },
});
