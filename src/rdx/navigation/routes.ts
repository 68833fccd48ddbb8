/** The value of each route name is the name itself. */
const named = <const Name extends string>(...names: Name[]) =>
  Object.fromEntries(names.map((name) => [name, name])) as { readonly [Route in Name]: Route };

// One record for each navigator. No two of them share a name, so an action can name a route anywhere in the tree.

export const RootNavigation = { Routes: named('DrawerStack', 'AuthStack') };

export const AuthNavigation = {
  Routes: named(
    'AuthLogin',
    'AuthAccountRecoveryEntryPoint',
    'AuthAccountRecoveryPinVerification',
    'AuthAccountRecoveryCreatePassword',
  ),
};

export const LeftDrawerNavigation = { Routes: named('HomeStack') };

export const HomeStackNavigation = {
  Routes: named(
    'HomeStackHome',
    'OrderManagementStack',
    'MenuManagementStack',
    'OrderHistoryStack',
    'SettingsStack',
    'AuthCustomerSupport',
    'CustomerSupportProviderList',
  ),
};

export const OrderManagementNavigation = {
  Routes: named(
    'OrderManagementOrderList',
    'OrderManagementOrderDetails',
    'OrderManagementOrderDelay',
    'OrderManagementOrderHelp',
    'OrderManagementRejectOrder',
  ),
};

export const MenuManagementNavigation = {
  Routes: named(
    'MenuManagementProvidersList',
    'MenuManagementCategoryList',
    'MenuManagementItemSearch',
    'MenuManagementDishList',
    'MenuManagementDishWithOptions',
    'MenuManagementNotAvailableItems',
  ),
  /** The dish pane beside the categories has a stack of its own. */
  LandscapeCategoryListRoutes: named('MenuManagementLandscapeDishList', 'MenuManagementLandscapeDishWithOptions'),
};

export const OrderHistoryNavigation = {
  Routes: named('OrderHistoryProvidersList', 'OrderHistoryOrderList', 'OrderHistoryOrderDetails'),
};

export const SettingsNavigation = {
  Routes: named(
    'SettingsPortraitSettingsList',
    'SettingsPrinter',
    'SettingsAppPermissions',
    'SettingsOrientation',
    'SettingsProfile',
    'SettingsLanguage',
    'SettingsAbout',
    'SettingsNotificationStack',
    'SettingsDeveloperSettings',
    'SettingsSound',
    'SettingsOrder',
  ),
};

export const SettingsNotificationNavigation = {
  Routes: named('SettingsNotificationProviderList', 'SettingsNotificationList'),
};

type RouteOf<Navigation extends { Routes: object }> = keyof Navigation['Routes'];

export type SettingsRoute = RouteOf<typeof SettingsNavigation>;

export type RouteName =
  | RouteOf<typeof RootNavigation>
  | RouteOf<typeof AuthNavigation>
  | RouteOf<typeof LeftDrawerNavigation>
  | RouteOf<typeof HomeStackNavigation>
  | RouteOf<typeof OrderManagementNavigation>
  | RouteOf<typeof MenuManagementNavigation>
  | keyof typeof MenuManagementNavigation.LandscapeCategoryListRoutes
  | RouteOf<typeof OrderHistoryNavigation>
  | SettingsRoute
  | RouteOf<typeof SettingsNotificationNavigation>;
