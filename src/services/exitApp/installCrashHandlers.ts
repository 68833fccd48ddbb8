import { appLife } from '@/platform/appLife';
import { checkForUpdatesUntilStarted } from './checkForUpdatesUntilStarted';
import { handleJSError, handleNativeError } from './crashHandlers';

appLife.handleUncaughtErrors(handleJSError);
appLife.handleNativeCrashes(handleNativeError);
checkForUpdatesUntilStarted();
