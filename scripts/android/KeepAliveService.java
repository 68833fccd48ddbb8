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

/** Keeps the scripts running behind other apps, and shows staff a notice while it does. */
public class KeepAliveService extends HeadlessJsTaskService {
  private static final int NOTICE = 3456;
  private static final String CHANNEL = "keep_alive";
  private static final String TITLE = "Tarv Merchant App";
  private static final String TEXT = "This notification keeps you connected while the app is in the background.";

  /** Without an intent when Android brings the service back, so nothing here may depend on one. */
  @Override
  public int onStartCommand(Intent intent, int flags, int startId) {
    try {
      showNotice();
    } catch (IllegalStateException refused) {
      // Behind another app Android may refuse a notice. The scripts run for as long as it lets them.
    }
    startTask(new HeadlessJsTaskConfig("ProviderAppForegroundService", Arguments.createMap(), 0, true));
    // React Native's own answer asks for the old start again, and Android waits twice as long with that as the service had run.
    return START_STICKY;
  }

  private void showNotice() {
    NotificationManagerCompat.from(this).createNotificationChannel(
        new NotificationChannelCompat.Builder(CHANNEL, NotificationManagerCompat.IMPORTANCE_LOW).setName(TITLE).build());
    Intent launch = getPackageManager().getLaunchIntentForPackage(getPackageName());
    startForeground(NOTICE, new NotificationCompat.Builder(this, CHANNEL)
        .setContentTitle(TITLE)
        .setContentText(TEXT)
        .setSmallIcon(R.drawable.notification_icon)
        .setVisibility(NotificationCompat.VISIBILITY_PUBLIC)
        .setContentIntent(PendingIntent.getActivity(this, 0, launch, PendingIntent.FLAG_IMMUTABLE))
        // Otherwise staff can swipe it away on Android 13. From 14 on they always can.
        .setOngoing(true)
        .build());
  }

  /** Lets the scripts start and stop the service. */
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

    /** Not as a foreground service: Android would end the app if that were stopped before it had shown its notice. */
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
