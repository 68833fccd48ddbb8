/*
 * Draws the settings menu and opens the page of the pressed row. A fixed table of entries is
 * narrowed to those that have a page in settingsPages and whose flag, if they name one, is on. The
 * remaining entries become rows through a shared menu hook. A press stores the route as the
 * selected setting and then navigates to it, and the stored selection comes back through the
 * selector to draw the rows.
 */
import { useCallback, useMemo } from 'react';
import { FlatList, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { TestId } from '@/foundation/keys/testIds';
import { useMount } from '@/foundation/react/useMount';
import { useFlags } from '@/rdx/flags/slice';
import { HomeStackNavigation, SettingsNavigation, type SettingsRoute } from '@/rdx/navigation/routes';
import { navigateAction } from '@/rdx/navigation/slice';
import { selectCurrentSelectedSetting, setSelectedSettingAction } from '@/rdx/transientSettings/slice';
import { type MenuListItem, useMenuListItemRender } from '@/screens/generic/useMenuListItemRender';
import { Colors } from '@/uikit/tokens/Colors';
import { settingsPages } from './settingsPages';

interface SettingsEntry {
  route: SettingsRoute;
  intlId: MessageId;
  testID: TestId;
  /** The entry shows only while this flag is on. */
  flag?: 'enable_in_app_notifications_v1_5' | 'enable_developers_settings';
}

const { Routes } = SettingsNavigation;
const labels = $tk.screens.Settings;
const ids = $tid.screens.SettingsScreen.list;

/** In the order of the list. */
const allEntries: SettingsEntry[] = [
  { route: Routes.SettingsPrinter, intlId: labels.printer, testID: ids.printer },
  { route: Routes.SettingsAppPermissions, intlId: labels.appPermissions, testID: ids.appPermissions },
  { route: Routes.SettingsProfile, intlId: labels.profile, testID: ids.profile },
  { route: Routes.SettingsLanguage, intlId: labels.languageSelection, testID: ids.language },
  {
    route: Routes.SettingsNotificationStack,
    intlId: labels.notifications,
    testID: ids.notifications,
    flag: 'enable_in_app_notifications_v1_5',
  },
  { route: Routes.SettingsSound, intlId: labels.sound, testID: ids.sound },
  { route: Routes.SettingsAbout, intlId: labels.about, testID: ids.about },
  { route: Routes.SettingsOrder, intlId: labels.orders, testID: ids.orders },
  {
    route: Routes.SettingsDeveloperSettings,
    intlId: labels.developerSettings,
    testID: ids.developerSettings,
    flag: 'enable_developers_settings',
  },
];

interface Props {
  /** For a list beside its pages. */
  showSelectedEntry?: boolean;
  /**
   * Styles the content that scrolls inside the list, not the view around it, which keeps its own
   * background and fills the space.
   */
  listContainerStyle?: StyleProp<ViewStyle>;
}

/**
 * The route is both the React key and the menu item's id, so a route may occur only once in the
 * table.
 */
const keyExtractor = ({ route }: SettingsEntry) => route;
const toMenuListItem = ({ route, intlId, testID }: SettingsEntry): MenuListItem => ({ id: route, intlId, testID });

/** The menu of the settings. */
export const SettingsList = ({ showSelectedEntry = false, listContainerStyle }: Props) => {
  const dispatch = useDispatch();
  const selectedSetting = useSelector(selectCurrentSelectedSetting);
  const flags = useFlags();
  // An entry needs a page, and a flagged one also needs its flag. With enable_developers_settings
  // off, for example, the developer entry drops out while the others keep their order. The memo
  // keeps the same array until the flags change, so the list gets no new data on other renders.
  const entries = useMemo(
    () => allEntries.filter(({ route, flag }) => settingsPages[route] && (!flag || flags[flag])),
    [flags],
  );
  // Gives the store a selection when it has none, without navigating. A selection that was made
  // earlier survives a new mount.
  useMount(() => {
    if (!selectedSetting) dispatch(setSelectedSettingAction(Routes.SettingsPrinter));
  });
  const openPage = useCallback(
    ({ route }: SettingsEntry) => {
      dispatch(setSelectedSettingAction(route));
      dispatch(navigateAction({ appRoute: HomeStackNavigation.Routes.SettingsStack, params: { screen: route } }));
    },
    [dispatch],
  );
  // The selected route is handed over whatever showSelectedEntry says; that prop changes only the
  // background.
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
  // Differs from the selected row, which has the colour of the page beside the list.
  besidePages: { backgroundColor: Colors.layer.floor0Grouped },
});
