/** Starts the app. These modules are imported for their side effects, and later ones rely on earlier ones. */
import '@/services/developmentLog/hideLogOverlay';
import '@/foundation/globals';
import '@/foundation/translations/formattingSupport';
import '@/services/exitApp/installCrashHandlers';
import '@/services/sounds/setUpAudio';
import '@/services/pushNotifications/setUpPushNotifications';
import '@/platform/splashScreen';
import '@/diagnostics/logCollection/initBackgroundTasks';
import '@/platform/gestures';
import './registerAppEntry';
