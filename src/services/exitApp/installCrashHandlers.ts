import { appLife } from '@/platform/appLife';
import { handleJSError, handleNativeError } from './crashHandlers';

appLife.handleUncaughtErrors(handleJSError);
appLife.handleNativeCrashes(handleNativeError);
