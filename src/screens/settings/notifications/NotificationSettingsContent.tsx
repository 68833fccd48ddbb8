/*
 * Finds out which provider the page is about, shows its name and lets the user change its order
 * deduction notifications. ProviderName and NotificationSettingsContent each call useProviderId
 * for themselves, so header and content agree without passing the id along, provided both render
 * under the same route. The content requests the settings; the toggle shows them from the store
 * and dispatches each change with the provider's id.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { getLocalisedStringValueOrEmpty } from '@/foundation/texts/localisedString';
import {
  fetchNotificationSettingsForProviderAsyncAction,
  selectIsNotificationSettingsRequestInitializing,
  selectIsOrderDeductionNotificationEnabled,
  setNotificationSettingAction,
} from '@/rdx/notificationSettings/slice';
import { selectFirstProviderId, selectProviderInfoByProviderId } from '@/rdx/provider/selectors';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Text } from '@/uikit/Text/Text';
import { GenericRowWithToggle } from '../GenericRowWithToggle';
import type { NotificationSettingsParamList } from './NotificationSettingsParamList';

/** Only a group account chooses its provider. */
const useProviderId = () => {
  const { params } = useRoute<RouteProp<Partial<NotificationSettingsParamList>, 'SettingsNotificationList'>>();
  const firstProviderId = useSelector(selectFirstProviderId);
  // The route wins over the first provider: params with 31 and a first provider 5 give 31. The
  // result is undefined as long as neither is there.
  return params?.providerId ?? firstProviderId;
};

/** Whose notifications these are. */
export const ProviderName = () => {
  const provider = useSelectorWithArgs(selectProviderInfoByProviderId, useProviderId());
  return (
    <Text type="BodyLAccent" ellipsizeMode="tail" testID={$tid.navigation.landscapeCategory.title}>
      {getLocalisedStringValueOrEmpty(provider?.provider_name)}
    </Text>
  );
};

const EnableOrderDeductionNotificationPermissionToggle = ({ providerId }: { providerId: number }) => {
  const dispatch = useDispatch();
  const choose = (isWanted: boolean) => {
    // The action takes a permission level and not a boolean: switching on sends ALLOWED, switching
    // off NOT_ALLOWED.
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
export const NotificationSettingsContent = () => {
  const dispatch = useDispatch();
  const providerId = useProviderId();
  // Runs on mount and again when the id changes, so each provider shown has its settings
  // requested.
  useEffect(() => {
    if (providerId === undefined) return;
    dispatch(fetchNotificationSettingsForProviderAsyncAction.request({ providerId, isInitializingFetch: true }));
  }, [dispatch, providerId]);
  // Without an id the page stays empty but keeps its testID. The toggle can therefore rely on
  // getting a number.
  return (
    <View style={styles.page} testID={$tid.screens.NotificationSettingsScreen.view}>
      {providerId !== undefined && <EnableOrderDeductionNotificationPermissionToggle providerId={providerId} />}
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1, paddingHorizontal: 24 } });
