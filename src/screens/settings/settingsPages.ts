import type { ComponentType } from 'react';
import { SettingsNavigation, type SettingsRoute } from '@/rdx/navigation/routes';
import type { AppContentOrientation } from '@/rdx/orientation/types';
import { AppPermissionsLandscape } from '@/screens/permissions/AppPermissionsLandscape';
import { AppPermissionsPortrait } from '@/screens/permissions/AppPermissionsPortrait';
import {
  NotificationSettingsStackLandscape,
  NotificationSettingsStackPortrait,
} from './notifications/NotificationSettingsStack';
import { PrinterSettingsLandscape } from './printer/PrinterSettingsLandscape';
import { PrinterSettingsPortrait } from './printer/PrinterSettingsPortrait';
import { LandscapeProfileScreen } from './profile/LandscapeProfileScreen';
import { PortraitProfileScreen } from './profile/PortraitProfileScreen';

const { Routes } = SettingsNavigation;

type SettingsPage = Record<AppContentOrientation, ComponentType>;

/** The pages of the settings. One that joins them here gets its routes and its entry in the list. */
export const settingsPages: Partial<Record<SettingsRoute, SettingsPage>> = {
  [Routes.SettingsPrinter]: { landscape: PrinterSettingsLandscape, portrait: PrinterSettingsPortrait },
  [Routes.SettingsAppPermissions]: { landscape: AppPermissionsLandscape, portrait: AppPermissionsPortrait },
  [Routes.SettingsProfile]: { landscape: LandscapeProfileScreen, portrait: PortraitProfileScreen },
  [Routes.SettingsNotificationStack]: {
    landscape: NotificationSettingsStackLandscape,
    portrait: NotificationSettingsStackPortrait,
  },
};
