package food.tarv.partner;

import android.app.PendingIntent;
import android.content.Context;
import android.content.Intent;
import androidx.core.app.NotificationChannelCompat;
import androidx.core.app.NotificationCompat;
import androidx.core.app.NotificationManagerCompat;
import com.facebook.react.HeadlessJsTaskService;
import com.facebook.react.ReactPackage;
import com.facebook.react.bridge.Arguments;
import com.facebook.react.bridge.NativeModule;
import com.facebook.react.bridge.ReactApplicationContext;
import com.facebook.react.bridge.ReactContextBaseJavaModule;
import com.facebook.react.bridge.ReactMethod;
import com.facebook.react.jstasks.HeadlessJsTaskConfig;
import com.facebook.react.uimanager.ViewManager;
import java.util.Collections;
import java.util.List;

/** Keeps the app's JavaScript running while other apps are in the foreground. A notification tells staff about it. */
public class KeepAliveService extends HeadlessJsTaskService {
  private static final int NOTIFICATION_ID = 3456;
  private static final String CHANNEL = "keep_alive";
  private static final String TITLE = "Tarv Merchant App";
  private static final String TEXT = "This notification keeps you connected while the app is in the background.";

  /** The intent is null when Android restarts the service. */
  @Override
  public int onStartCommand(Intent intent, int flags, int startId) {
    try {
      showNotification();
    } catch (IllegalStateException refused) {
      // Android may refuse this while another app is in the foreground. The service then runs until Android ends it.
    }
    startTask(new HeadlessJsTaskConfig("ProviderAppForegroundService", Arguments.createMap(), 0, true));
    // React Native's default would repeat the last intent, and Android delays such restarts by twice the service's running time.
    return START_STICKY;
  }

  private void showNotification() {
    NotificationManagerCompat.from(this).createNotificationChannel(
        new NotificationChannelCompat.Builder(CHANNEL, NotificationManagerCompat.IMPORTANCE_LOW).setName(TITLE).build());
    Intent launch = getPackageManager().getLaunchIntentForPackage(getPackageName());
    startForeground(NOTIFICATION_ID, new NotificationCompat.Builder(this, CHANNEL)
        .setContentTitle(TITLE)
        .setContentText(TEXT)
        .setSmallIcon(R.drawable.notification_icon)
        .setVisibility(NotificationCompat.VISIBILITY_PUBLIC)
        .setContentIntent(PendingIntent.getActivity(this, 0, launch, PendingIntent.FLAG_IMMUTABLE))
        // Otherwise staff could swipe it away on Android 13. Since Android 14 they always can.
        .setOngoing(true)
        .build());
  }

  /** Lets JavaScript start and stop the service. */
  public static class Module extends ReactContextBaseJavaModule {
    private final Context context;
    private final Intent service;

    Module(ReactApplicationContext context) {
      super(context);
      this.context = context;
      service = new Intent(context, KeepAliveService.class);
    }

    @Override
    public String getName() {
      return "KeepAlive";
    }

    /** Not with `startForegroundService`: Android would end the app if the service were stopped before its notification shows. */
    @ReactMethod(isBlockingSynchronousMethod = true)
    public boolean start() {
      return context.startService(service) != null;
    }

    @ReactMethod(isBlockingSynchronousMethod = true)
    public boolean stop() {
      return context.stopService(service);
    }
  }

  public static class Package implements ReactPackage {
    @Override
    public List<NativeModule> createNativeModules(ReactApplicationContext context) {
      return Collections.singletonList(new Module(context));
    }

    @Override
    public List<ViewManager> createViewManagers(ReactApplicationContext context) {
      return Collections.emptyList();
    }
  }
}
