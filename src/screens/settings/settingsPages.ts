/*
 * Ties each settings route that has a page to two components, one per orientation. The table is
 * the single source for whether a route has a page: getSettingsEntries looks a route up here and
 * leaves out the menu entry when it finds nothing. The reverse doesn't hold, as the orientation
 * page is in the table but has no entry in that list. The components are imported directly, so
 * loading this table loads all of the pages with it.
 */
import type { ComponentType } from 'react';
import { SettingsNavigation, type SettingsRoute } from '@/rdx/navigation/routes';
import type { AppContentOrientation } from '@/rdx/orientation/slice';
import { AboutLandscape, AboutPortrait } from './about/About';
import { DeveloperSettingsLandscape, DeveloperSettingsPortrait } from './developer/DeveloperSettings';
import { LanguageSelectionLandscape, LanguageSelectionPortrait } from './language/LanguageSelection';
import {
  NotificationSettingsStackLandscape,
  NotificationSettingsStackPortrait,
} from './notifications/NotificationSettings';
import { OrderSettingsLandscape, OrderSettingsPortrait } from './orders/OrderSettings';
import { OrientationSelectionLandscape, OrientationSelectionPortrait } from './orientation/OrientationSelection';
import { AppPermissionsLandscape, AppPermissionsPortrait } from './permissions/AppPermissions';
import { PrinterSettingsLandscape, PrinterSettingsPortrait } from './printer/PrinterSettings';
import { LandscapeProfileScreen, PortraitProfileScreen } from './profile/Profile';
import { SoundSettingsLandscape, SoundSettingsPortrait } from './sound/SoundSettings';

/**
 * The route values serve as the computed keys below, so a lookup with the same route finds its
 * page.
 */
const { Routes } = SettingsNavigation;

/**
 * Record requires a component for every orientation, so a page with just one layout doesn't
 * compile. The table itself is Partial, so a lookup can give undefined and has to be checked
 * before use.
 */
type SettingsPage = Record<AppContentOrientation, ComponentType>;

/** The pages of the settings. Each one gets its routes in both layouts; without a page, its menu entry is hidden. */
export const settingsPages: Partial<Record<SettingsRoute, SettingsPage>> = {
  [Routes.SettingsPrinter]: { landscape: PrinterSettingsLandscape, portrait: PrinterSettingsPortrait },
  [Routes.SettingsAppPermissions]: { landscape: AppPermissionsLandscape, portrait: AppPermissionsPortrait },
  [Routes.SettingsProfile]: { landscape: LandscapeProfileScreen, portrait: PortraitProfileScreen },
  [Routes.SettingsLanguage]: { landscape: LanguageSelectionLandscape, portrait: LanguageSelectionPortrait },
  [Routes.SettingsNotificationStack]: {
    landscape: NotificationSettingsStackLandscape,
    portrait: NotificationSettingsStackPortrait,
  },
  [Routes.SettingsSound]: { landscape: SoundSettingsLandscape, portrait: SoundSettingsPortrait },
  [Routes.SettingsOrder]: { landscape: OrderSettingsLandscape, portrait: OrderSettingsPortrait },
  [Routes.SettingsOrientation]: { landscape: OrientationSelectionLandscape, portrait: OrientationSelectionPortrait },
  [Routes.SettingsAbout]: { landscape: AboutLandscape, portrait: AboutPortrait },
  [Routes.SettingsDeveloperSettings]: { landscape: DeveloperSettingsLandscape, portrait: DeveloperSettingsPortrait },
};
