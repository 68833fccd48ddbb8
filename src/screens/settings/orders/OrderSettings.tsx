/*
 * Shows a single toggle, which controls whether the time at which preparation was completed is
 * displayed. createSettingToggle makes it from the setting's key and its texts, and
 * createPortraitPage builds the portrait variant from the landscape page, adding a title and a
 * test id for the back button.
 */
import { StyleSheet, View } from 'react-native';
import { Settings } from '@/rdx/settings/slice';
import { Colors } from '@/uikit/tokens/Colors';
import { createPortraitPage } from '../createPortraitPage';
import { createSettingToggle } from '../createSettingToggle';

const texts = $tk.screens.OrderSettings;
const ids = $tid.screens.OrderSettingsScreen;

/**
 * Made once at load time, because a component created during a render would mount anew each time.
 */
const ShowPreparationCompletionTimestampToggle = createSettingToggle(
  Settings.enableDisplayingPreparationCompletionTimestamp,
  {
    intlId: texts.showPreparationCompletionTimestampToggle,
    detailsIntlId: texts.showPreparationCompletionTimestampToggleDetails,
    shouldWrapText: true,
    testID: ids.showPreparationCompletionTimestampToggle,
  },
);

/** How orders are shown. */
export const OrderSettingsLandscape = () => (
  <View style={styles.page} testID={ids.view}>
    <ShowPreparationCompletionTimestampToggle />
  </View>
);

export const OrderSettingsPortrait = createPortraitPage(OrderSettingsLandscape, {
  intlTitle: texts.title,
  backBtnTestID: $tid.navigation.orderSettingsBackBtn,
});

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24, backgroundColor: Colors.layer.floor1 },
});
