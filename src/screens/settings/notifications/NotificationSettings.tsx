/*
 * Lets the user switch order deduction notifications on or off for one provider, in a landscape
 * and a portrait variant. A group account gets a nested stack: the provider list dispatches a
 * navigation that carries the chosen id, and useProviderId reads that id from the route for both
 * the header and the content. Other accounts see the page straight away with their first provider.
 * The content requests the settings when the id becomes known or changes, and the toggle reads
 * them from the store and dispatches changes to it.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { type ComponentType, useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { getLocalisedStringValueOrEmpty } from '@/foundation/texts/localisedString';
import { SettingsNavigation, SettingsNotificationNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import {
  fetchNotificationSettingsForProviderAsyncAction,
  selectIsNotificationSettingsRequestInitializing,
  selectIsOrderDeductionNotificationEnabled,
  setNotificationSettingAction,
} from '@/rdx/notificationSettings/slice';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import {
  selectFirstProviderId,
  selectIsDarkKitchenMode,
  selectProviderInfoByProviderId,
} from '@/rdx/provider/selectors';
import { PortraitNav } from '@/screens/generic/PortraitNav';
import { ProviderListScreen } from '@/screens/generic/ProviderListScreen';
import { SafeAreaWrapper } from '@/screens/generic/SafeAreaWrapper';
import { useSafeAreaViewPaddings } from '@/screens/generic/ScreenLayout';
import { defaultNativeStackScreenOptions } from '@/screens/generic/stackOptions';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Text } from '@/uikit/Text/Text';
import { GenericRowWithToggle } from '../GenericRowWithToggle';

/** Only group accounts have these two screens. */
type NotificationSettingsParamList = {
  SettingsNotificationProviderList: undefined;
  SettingsNotificationList: { providerId: number };
};

/** Group accounts choose a provider, whose id is in the params. Other accounts only have one. */
const useProviderId = () => {
  // Partial, because the content also renders without the nested stack. useRoute then returns the
  // route of the enclosing screen, which need not carry a providerId.
  const { params } = useRoute<RouteProp<Partial<NotificationSettingsParamList>, 'SettingsNotificationList'>>();
  const firstProviderId = useSelector(selectFirstProviderId);
  // With 12 in the params and 7 as the first provider this gives 12, without params 7. An id of 0
  // would be kept, as ?? falls back on null and undefined alone.
  return params?.providerId ?? firstProviderId;
};

/** Names the provider whose notifications are shown. */
const ProviderName = () => {
  const provider = useSelectorWithArgs(selectProviderInfoByProviderId, useProviderId());
  return (
    <Text type="BodyLAccent" ellipsizeMode="tail" testID={$tid.navigation.landscapeCategory.title}>
      {getLocalisedStringValueOrEmpty(provider?.provider_name)}
    </Text>
  );
};

/**
 * The change names its provider, but the two selectors take none: they show whatever the store
 * holds at the moment. The request in NotificationSettingsContent is what asks for the settings of
 * this provider.
 */
const EnableOrderDeductionNotificationPermissionToggle = ({ providerId }: { providerId: number }) => {
  const dispatch = useDispatch();
  const choose = (isWanted: boolean) => {
    const permissionLevel = isWanted ? 'ALLOWED' : 'NOT_ALLOWED';
    dispatch(setNotificationSettingAction({ providerId, notificationType: 'ORDER_DEDUCTION', permissionLevel }));
  };
  return (
    <GenericRowWithToggle
      intlId={$tk.screens.NotificationSettingsScreen.shouldEnableOrderDeductionNotificationsToggle}
      shouldWrapText
      toggleValue={useSelector(selectIsOrderDeductionNotificationEnabled)}
      isLoading={useSelector(selectIsNotificationSettingsRequestInitializing)}
      onValueChange={choose}
      testID={$tid.screens.NotificationSettingsScreen.shouldEnableOrderDeductionNotificationsToggle}
    />
  );
};

/** Which notifications one provider wants. */
const NotificationSettingsContent = () => {
  const dispatch = useDispatch();
  const providerId = useProviderId();
  useEffect(() => {
    // Nothing to ask for yet. The id is a dependency, so the effect runs again once there is one.
    if (providerId === undefined) return;
    dispatch(fetchNotificationSettingsForProviderAsyncAction.request({ providerId, isInitializingFetch: true }));
  }, [dispatch, providerId]);
  // The comparison with undefined matters: after a plain providerId && an id of 0 would be
  // rendered as a bare number outside a Text, which React Native does not allow.
  return (
    <View style={styles.page} testID={$tid.screens.NotificationSettingsScreen.view}>
      {providerId !== undefined && <EnableOrderDeductionNotificationPermissionToggle providerId={providerId} />}
    </View>
  );
};

const { Navigator, Screen } = createNativeStackNavigator<NotificationSettingsParamList>();
const { SettingsNotificationStack } = SettingsNavigation.Routes;
const { SettingsNotificationProviderList, SettingsNotificationList } = SettingsNotificationNavigation.Routes;

const ids = {
  titleTestID: $tid.navigation.landscapeCategory.title,
  backBtnTestID: $tid.navigation.notificationSettingsBackBtn,
};

/** Group accounts first choose the provider whose notifications they want to change. */
const NotificationSettingsProviderListScreen = () => {
  const dispatch = useDispatch();
  const openPage = useCallback(
    (params: { providerId: number }) => {
      // The outer params name the inner screen and wrap its own params, so useProviderId finds
      // providerId on the inner route.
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

/** In landscape only group accounts need a header, to go back to the choice of the provider. */
const NotificationSettingsLandscape = () => (
  <>
    {useSelector(selectIsDarkKitchenMode) && <PortraitNav {...ids} titleComponent={ProviderName} />}
    <NotificationSettingsContent />
  </>
);

/**
 * A group account gets the provider's name as title and an arrow back to the list of providers;
 * other accounts get a fixed title, and no handler is passed for the arrow.
 */
const NotificationSettingsPortrait = () => {
  const dispatch = useDispatch();
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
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

/**
 * The hooks run before the branch, also the one in the style array, so their order stays the same
 * when the kind of account changes. Such a change swaps the nested stack for the bare page, which
 * mounts anew.
 */
const createNotificationSettingsStack = (Page: ComponentType) => () => {
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  return (
    <View style={[styles.stack, useSafeAreaViewPaddings()]}>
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

/**
 * Called at load time, so the two pages must be declared above. styles may follow below, since it
 * is read only when something renders.
 */
export const NotificationSettingsStackLandscape = createNotificationSettingsStack(NotificationSettingsLandscape);
export const NotificationSettingsStackPortrait = createNotificationSettingsStack(NotificationSettingsPortrait);

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 24 },
  stack: { flex: 1 },
});
