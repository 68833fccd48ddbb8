import { render } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { AnalyticsService } from '@/analytics/AnalyticsService';
import { config } from '@/config';
import { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { translationsService } from '@/foundation/translations';
import { startStore } from '@/rdx/testing/startStore';
import { AppServicesContext } from '@/screens/generic/AppServicesContext';
import type { AppServices } from '@/services/AppServices';
import { NavigationService } from '@/services/navigation/NavigationService';
import { PermissionsService } from '@/services/permissions/PermissionsService';
import { NOTIFICATIONS_PERMISSION } from '@/services/permissions/types';
import { PushNotifications } from '@/services/pushNotifications/PushNotifications';

const metrics = {
  frame: { x: 0, y: 0, width: 1280, height: 800 },
  insets: { top: 24, right: 0, bottom: 16, left: 0 },
};

const notificationPermission = { id: NOTIFICATIONS_PERMISSION, intlId: $tk.screens.AppPermissions.notifications };

type Store = ReturnType<typeof startStore>;

/** Renders an element with the store and the services. No epics run. */
export const renderInApp = (element: ReactElement, prepare?: (dispatch: Store['dispatch']) => void) => {
  const store = startStore(combineEpics());
  prepare?.(store.dispatch);
  const navigation = new NavigationService();
  const services: Partial<AppServices> = {
    config,
    navigation,
    translations: translationsService,
    appLog: new AppLogService(),
    analytics: new AnalyticsService(),
    permissionsService: new PermissionsService({ requiredPermissions: [], notificationPermission }, PushNotifications),
  };
  const result = render(
    <Provider store={store}>
      <AppServicesContext value={services as AppServices}>
        <SafeAreaProvider initialMetrics={metrics}>{element}</SafeAreaProvider>
      </AppServicesContext>
    </Provider>,
  );
  return { ...result, store, navigation };
};
