package food.tarv.partner;

import android.app.ActivityManager;
import android.app.ActivityManager.AppTask;
import android.app.PendingIntent;
import android.content.BroadcastReceiver;
import android.content.ComponentName;
import android.content.Context;
import android.content.Intent;
import android.content.pm.PackageManager;
import android.os.Handler;
import android.os.Looper;
import androidx.core.app.NotificationChannelCompat;
import androidx.core.app.NotificationCompat;
import androidx.core.app.NotificationManagerCompat;
import androidx.core.content.ContextCompat;
import com.facebook.react.HeadlessJsTaskService;
import com.facebook.react.bridge.Arguments;
import com.facebook.react.bridge.ReactApplicationContext;
import com.facebook.react.bridge.ReactContext;
import com.facebook.react.bridge.ReactContextBaseJavaModule;
import com.facebook.react.bridge.ReactMethod;
import com.facebook.react.bridge.UiThreadUtil;
import com.facebook.react.bridge.WritableMap;
import com.facebook.react.common.LifecycleState;
import com.facebook.react.jstasks.HeadlessJsTaskConfig;
import com.facebook.react.jstasks.HeadlessJsTaskContext;

/** Keeps the app's JavaScript running while other apps are in the foreground. A notification tells staff about it. */
public class KeepAliveService extends HeadlessJsTaskService {
  private static final int NOTIFICATION_ID = 3456;
  private static final String CHANNEL = "keep_alive";
  private static final String TITLE = "Tarv Merchant App";
  private static final String TEXT = "This notification keeps you connected while the app is in the background.";
  private static final int CHECK_INTERVAL_MS = 10_000;
  private static final int SECOND_LOOK_MS = 1000;

  private final Handler timer = new Handler(Looper.getMainLooper());
  /** The JavaScript that runs the task; null if it wasn't ready, and may have dropped the task. The next check then starts it again. */
  private ReactContext watching;
  /** How many checks in a row have found no JavaScript. During a reload, there is none for a moment. */
  private int absences;

  @Override
  public void onCreate() {
    super.onCreate();
    timer.postDelayed(this::checkTask, CHECK_INTERVAL_MS);
  }

  @Override
  public void onDestroy() {
    timer.removeCallbacksAndMessages(null);
    super.onDestroy();
  }

  /** React Native's own method would end the service with its last task. */
  @Override
  public void onHeadlessJsTaskFinish(int task) {}

  /** The intent is null when Android restarts the service. */
  @Override
  public int onStartCommand(Intent intent, int flags, int startId) {
    try {
      showNotification();
    } catch (IllegalStateException refused) {
      // Android may refuse this while another app is in the foreground. The service then runs until Android ends it.
    }
    correctLifecycle();
    // The app starts the service after each push, and it may be running.
    if (watching == null || watching != getReactContext()) startTask(false);
    // React Native's default would repeat the last intent, and Android delays such restarts by twice the service's running time.
    return START_STICKY;
  }

  private void startTask(boolean isAfterNativeError) {
    ReactContext loaded = getReactContext();
    watching = loaded != null && loaded.hasActiveReactInstance() ? loaded : null;
    startTask(describeTask(isAfterNativeError));
  }

  private static HeadlessJsTaskConfig describeTask(boolean isAfterNativeError) {
    WritableMap data = Arguments.createMap();
    data.putBoolean("isAfterNativeError", isAfterNativeError);
    return new HeadlessJsTaskConfig("ProviderAppForegroundService", data, 0, true);
  }

  /** After a reload in the background, React Native behaves as if the app was in front (ReactHostImpl.kt). */
  private void correctLifecycle() {
    // When staff open the app, Android may report it as visible a moment too late, and React Native must not pause then. So look twice.
    if (isWronglyResumed()) timer.postDelayed(() -> { if (isWronglyResumed()) getReactHost().onHostPause(); }, SECOND_LOOK_MS);
  }

  private boolean isWronglyResumed() {
    return getReactHost().getLifecycleState() == LifecycleState.RESUMED && !ProviderNotifications.isAppVisible();
  }

  /** Starts the task again when the JavaScript that ran it is gone: it was reloaded, or unloaded after a native error. */
  private void checkTask() {
    correctLifecycle();
    ReactContext loaded = getReactContext();
    if (loaded != null) {
      absences = 0;
      if (loaded != watching && loaded.hasActiveReactInstance()) startTask(false);
    } else if (++absences == 2) {
      absences = 0;
      replaceScreen();
      startTask(true);
    }
    timer.postDelayed(this::checkTask, CHECK_INTERVAL_MS);
  }

  /** Without its JavaScript, a screen stays empty. In the background, it is only closed. */
  private void replaceScreen() {
    if (ProviderNotifications.isAppVisible()) startActivity(getLaunchIntent().addFlags(Intent.FLAG_ACTIVITY_CLEAR_TASK));
    else for (AppTask screen : getSystemService(ActivityManager.class).getAppTasks()) screen.finishAndRemoveTask();
  }

  private Intent getLaunchIntent() {
    return getPackageManager().getLaunchIntentForPackage(getPackageName());
  }

  private void showNotification() {
    NotificationManagerCompat.from(this).createNotificationChannel(
        new NotificationChannelCompat.Builder(CHANNEL, NotificationManagerCompat.IMPORTANCE_LOW).setName(TITLE).build());
    startForeground(NOTIFICATION_ID, new NotificationCompat.Builder(this, CHANNEL)
        .setContentTitle(TITLE)
        .setContentText(TEXT)
        .setSmallIcon(R.drawable.notification_icon)
        .setVisibility(NotificationCompat.VISIBILITY_PUBLIC)
        .setContentIntent(PendingIntent.getActivity(this, 0, getLaunchIntent(), PendingIntent.FLAG_IMMUTABLE))
        // Otherwise staff could swipe it away on Android 13. Since Android 14 they always can.
        .setOngoing(true)
        .build());
  }

  /** Starts the service after an update of the app and after a restart of the device. Only enabled while staff are signed in. */
  public static class Starter extends BroadcastReceiver {
    @Override
    public void onReceive(Context context, Intent intent) {
      try {
        ContextCompat.startForegroundService(context, new Intent(context, KeepAliveService.class));
      } catch (IllegalStateException refused) {
        // The service then starts when staff open the app.
      }
    }
  }

  /** Lets JavaScript start and stop the service. */
  public static class Module extends ReactContextBaseJavaModule {
    private final ReactApplicationContext context;
    private final Intent service;
    /** The number of the task that runs without the service. */
    private int loneTask;

    Module(ReactApplicationContext context) {
      super(context);
      this.context = context;
      service = new Intent(context, KeepAliveService.class);
    }

    @Override
    public String getName() {
      return "KeepAlive";
    }

    /** Ends all tasks before the JavaScript is unloaded. Otherwise, its timers would run for ever, and keep its memory. */
    @Override
    public void invalidate() {
      HeadlessJsTaskContext tasks = HeadlessJsTaskContext.getInstance(context);
      // They are numbered from 1.
      for (int task = 1; tasks.hasActiveTasks(); task++) tasks.finishTask(task);
    }

    /** Not with `startForegroundService`: Android would end the app if the service were stopped before its notification shows. */
    @ReactMethod(isBlockingSynchronousMethod = true)
    public boolean start() {
      setStarter(PackageManager.COMPONENT_ENABLED_STATE_ENABLED);
      try {
        return context.startService(service) != null;
      } catch (IllegalStateException refused) {
        // The app is in the background, and no urgent push has just come.
        UiThreadUtil.runOnUiThread(this::startTaskAlone);
        return false;
      }
    }

    /** Without the service, the task and its timers run for as long as Android lets the app work. */
    private void startTaskAlone() {
      HeadlessJsTaskContext tasks = HeadlessJsTaskContext.getInstance(context);
      if (!tasks.isTaskRunning(loneTask)) loneTask = tasks.startTask(describeTask(false));
    }

    @ReactMethod(isBlockingSynchronousMethod = true)
    public boolean stop() {
      setStarter(PackageManager.COMPONENT_ENABLED_STATE_DISABLED);
      return context.stopService(service);
    }

    private void setStarter(int state) {
      ComponentName starter = new ComponentName(context, Starter.class);
      context.getPackageManager().setComponentEnabledSetting(starter, state, PackageManager.DONT_KILL_APP);
    }
  }
}
