/*
 * Decides between a nested stack and a bare page, depending on whether the account is a group
 * account. In the stack the provider list comes first, and choosing a provider navigates to the
 * notification page with its id as a param; the bare page gets no such param, and its content
 * falls back on the first provider. createNotificationSettingsStack builds this once for landscape
 * and once for portrait, which differ in the page they pass in.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { SettingsNavigation, SettingsNotificationNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { ProviderListScreen } from '@/screens/generic/ProviderListScreen';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { defaultNativeStackScreenOptions } from '@/screens/generic/stackOptions';
import { useSafeAreaViewPaddings } from '@/screens/generic/useSafeAreaViewPaddings';
import { NotificationSettingsContent, ProviderName } from './NotificationSettingsContent';
import type { NotificationSettingsParamList } from './NotificationSettingsParamList';

/**
 * Has to stay outside the components: a navigator made during a render would be a new component
 * type each time, and its screens would mount anew.
 */
const { Navigator, Screen } = createNativeStackNavigator<NotificationSettingsParamList>();
const { SettingsNotificationStack } = SettingsNavigation.Routes;
const { SettingsNotificationProviderList, SettingsNotificationList } = SettingsNotificationNavigation.Routes;

/**
 * ProviderName puts the same title id on its own text, so the two have to change together.
 */
const ids = {
  titleTestID: $tid.navigation.landscapeCategory.title,
  backBtnTestID: $tid.navigation.notificationSettingsBackBtn,
};

/** A group account chooses whose notifications it wants to change. */
const NotificationSettingsProviderListScreen = () => {
  const dispatch = useDispatch();
  const openPage = useCallback(
    (params: { providerId: number }) => {
      // Two levels: the outer params name the screen inside SettingsNotificationStack and wrap
      // that screen's own params. For provider 12 the inner route ends up with providerId 12.
      const page = { screen: SettingsNotificationList, params };
      dispatch(navigateAction({ appRoute: SettingsNotificationStack, params: page }));
    },
    [dispatch],
  );
  return (
    <ProviderListScreen
      titleIntlId={$tk.screens.NotificationSettingsScreen.title}
      errorIntlId={$tk.screens.NotificationSettingsScreen.noData}
      shouldHideNavigation={useIsAppContentOrientationLandscape()}
      onNavigatePress={openPage}
    />
  );
};

/** Beside the list of settings only a group account needs a header: it leads back to the choice of the provider. */
const NotificationSettingsLandscape = () => (
  <>
    {useSelector(selectIsDarkKitchenMode) && <PortraitNav {...ids} titleComponent={ProviderName} />}
    <NotificationSettingsContent />
  </>
);

const NotificationSettingsPortrait = () => {
  const dispatch = useDispatch();
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  // Names the list as its target and so does not depend on what lies under the page in the stack.
  const backToChoice = () => {
    const choice = { screen: SettingsNotificationProviderList };
    dispatch(navigateAction({ appRoute: SettingsNotificationStack, params: choice }));
  };
  return (
    <SafeAreaWrapper>
      <PortraitNav
        {...ids}
        {...(isGroupAccount
          ? { titleComponent: ProviderName, onNavigateBackPress: backToChoice }
          : { intlTitle: $tk.screens.Settings.notifications })}
      />
      <NotificationSettingsContent />
    </SafeAreaWrapper>
  );
};

const createNotificationSettingsStack = (Page: ComponentType) => () => {
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  // useSafeAreaViewPaddings is a hook although it stands in a style array. It must stay outside
  // the branches below, which change with the kind of account.
  return (
    <View style={[styles.page, useSafeAreaViewPaddings()]}>
      {isGroupAccount ? (
        <Navigator initialRouteName={SettingsNotificationProviderList} screenOptions={defaultNativeStackScreenOptions}>
          <Screen name={SettingsNotificationProviderList} component={NotificationSettingsProviderListScreen} />
          <Screen name={SettingsNotificationList} component={Page} />
        </Navigator>
      ) : (
        <Page />
      )}
    </View>
  );
};

export const NotificationSettingsStackLandscape = createNotificationSettingsStack(NotificationSettingsLandscape);
export const NotificationSettingsStackPortrait = createNotificationSettingsStack(NotificationSettingsPortrait);

const styles = StyleSheet.create({ page: { flex: 1 } });
