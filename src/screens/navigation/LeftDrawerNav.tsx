import { useDrawerStatus } from '@react-navigation/drawer';
import { memo, useCallback } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { FocusArea } from '@/platform/focusArea';
import type { RootState } from '@/rdx/allReducers';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import {
  selectDarkKitchenName,
  selectFirstProviderId,
  selectIsDarkKitchenMode,
  selectProviderNameByProviderId,
} from '@/rdx/provider/selectors';
import { DrawerMultiProviderChangeAvailabilityButton } from '@/screens/availability/DrawerMultiProviderChangeAvailabilityButton';
import { DrawerSingleProviderAvailabilityIndicator } from '@/screens/availability/DrawerSingleProviderAvailabilityIndicator';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { IconButton } from '@/screens/generic/IconButton';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { LeftDrawerItems } from './LeftDrawerItems';

const selectAccountName = (state: RootState) =>
  selectIsDarkKitchenMode(state)
    ? selectDarkKitchenName(state)
    : selectProviderNameByProviderId(state, selectFirstProviderId(state));

const AccountName = () => {
  const name = useSelector(selectAccountName);
  return (
    <Text type="HeadingXS" intlId={name ? undefined : $tk.components.DrawerNav.unknownProvider}>
      {name}
    </Text>
  );
};

/** The app's menu. */
export const LeftDrawerNav = memo(function LeftDrawerNav() {
  const { navigation } = useAppServices();
  const isOpen = useDrawerStatus() === 'open';
  const isLandscape = useIsAppContentOrientationLandscape();
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  const { top, bottom } = useSafeAreaInsets();
  const close = useCallback(() => navigation.closeDrawer(), [navigation]);
  return (
    <FocusArea isOpen={isOpen} takesFocus style={[styles.menu, { paddingTop: top, paddingBottom: bottom }]}>
      {isOpen && !isLandscape && <FocusAwareStatusBar barStyle="dark-content" backgroundColor={Colors.layer.floor2} />}
      <IconButton
        name="close"
        label={$tk.global.actions.close}
        onPress={close}
        style={styles.close}
        testID={$tid.screens.Drawer.close}
      />
      <View style={styles.content}>
        <AccountName />
        <ScrollView contentContainerStyle={styles.items}>
          <LeftDrawerItems />
        </ScrollView>
        {isGroupAccount && <DrawerMultiProviderChangeAvailabilityButton onPress={close} />}
      </View>
      {!isGroupAccount && <DrawerSingleProviderAvailabilityIndicator onPress={close} />}
    </FocusArea>
  );
});

const styles = StyleSheet.create({
  menu: { flex: 1 },
  close: { alignSelf: 'flex-start', marginHorizontal: 24, marginTop: 21, marginBottom: 29 },
  content: { flex: 1, marginHorizontal: 24, marginBottom: 24 },
  items: { paddingTop: 32 },
});
