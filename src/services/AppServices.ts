import type { AnalyticsService } from '@/analytics/AnalyticsService';
import type { AppApiClient } from '@/api/AppApiClient';
import type { SessionDependencies } from '@/api/session/SessionDependencies';
import type { Config } from '@/config';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import type { ErrorManager } from '@/diagnostics/errorManager/createErrorManager';
import type { FlagsService } from '@/foundation/flags/FlagsService';
import type { TranslationsService } from '@/foundation/translations/TranslationsService';
import type { PrinterService } from '@/printing/PrinterService';
import type { NavigationService } from '@/services/navigation/NavigationService';
import type { PermissionsService } from '@/services/permissions/PermissionsService';
import type { TaskService } from '@/services/tasks/TaskService';

/** The services that epics and screens share. They are created once, before the store. */
export interface AppServices {
  errorManager: ErrorManager;
  apiClient: AppApiClient;
  appLog: AppLogService;
  config: Config;
  printerService: PrinterService;
  taskService: TaskService;
  navigation: NavigationService;
  sessionDependencies: SessionDependencies;
  permissionsService: PermissionsService;
  featureFlags: FlagsService;
  translations: TranslationsService;
  analytics: AnalyticsService;
}
