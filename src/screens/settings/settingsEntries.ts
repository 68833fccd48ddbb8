/*
 * Holds the menu of the settings as data and picks the entries to show. An entry passes when its
 * route has a page in settingsPages and its flag, if it has one, is on. Adding a page alone
 * therefore puts nothing in the menu; it needs an entry here too.
 */
import type { FlagRecord } from '@/foundation/flags/fullFlags';
import type { MessageId } from '@/foundation/keys/messageIds';
import type { TestId } from '@/foundation/keys/testIds';
import { SettingsNavigation, type SettingsRoute } from '@/rdx/navigation/routes';
import { settingsPages } from './settingsPages';

/**
 * Leaving out the flag means that the entry doesn't depend on one, not that it is off.
 */
export interface SettingsEntry {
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

/**
 * Gives a new array in the order of the list. The nine entries all have pages, so with both flags
 * off seven remain: notifications and developer settings drop out.
 */
export const getSettingsEntries = (flags: FlagRecord) =>
  allEntries.filter(({ route, flag }) => settingsPages[route] && (!flag || flags[flag]));
