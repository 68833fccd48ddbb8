import { useCallback, useMemo } from 'react';
import { FlatList, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { useMount } from '@/foundation/react/useMount';
import { useFlags } from '@/rdx/flags/slice';
import { HomeStackNavigation, SettingsNavigation } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectCurrentSelectedSetting, setSelectedSettingAction } from '@/rdx/transientSettings/slice';
import { type MenuListItem, useMenuListItemRender } from '@/screens/generic/useMenuListItemRender';
import { Colors } from '@/uikit/tokens/Colors';
import { getSettingsEntries, type SettingsEntry } from './settingsEntries';

interface Props {
  /** For a list beside its pages. */
  showSelectedEntry?: boolean;
  listContainerStyle?: StyleProp<ViewStyle>;
}

const keyExtractor = ({ route }: SettingsEntry) => route;
const toMenuListItem = ({ route, intlId, testID }: SettingsEntry): MenuListItem => ({ id: route, intlId, testID });

/** Where the settings lead. */
export const SettingsList = ({ showSelectedEntry = false, listContainerStyle }: Props) => {
  const dispatch = useDispatch();
  const selectedSetting = useSelector(selectCurrentSelectedSetting);
  const flags = useFlags();
  const entries = useMemo(() => getSettingsEntries(flags), [flags]);
  useMount(() => {
    if (!selectedSetting) dispatch(setSelectedSettingAction(SettingsNavigation.Routes.SettingsPrinter));
  });
  const openPage = useCallback(
    ({ route }: SettingsEntry) => {
      dispatch(setSelectedSettingAction(route));
      dispatch(navigateAction({ appRoute: HomeStackNavigation.Routes.SettingsStack, params: { screen: route } }));
    },
    [dispatch],
  );
  const renderItem = useMenuListItemRender(openPage, toMenuListItem, selectedSetting);
  return (
    <View testID={$tid.screens.SettingsScreen.menu} style={[styles.list, showSelectedEntry && styles.besidePages]}>
      <FlatList
        data={entries}
        keyExtractor={keyExtractor}
        renderItem={renderItem}
        contentContainerStyle={listContainerStyle}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: Colors.layer.floor1 },
  // The selected row keeps the colour of the page that it opened.
  besidePages: { backgroundColor: Colors.layer.floor0Grouped },
});
