/**
 * Stubs of the Android and React Native classes that the app's Java files use, and programs that act as Android does. They print
 * what a test has to know.
 */
export const STUBS = {
  'android.app.Activity': `class Activity {
    public void setShowWhenLocked(boolean isShown) {}
    public void setTurnScreenOn(boolean isTurnedOn) {}
  }`,
  'android.app.ActivityManager': `class ActivityManager {
    public static class AppTask { public void finishAndRemoveTask() { System.out.println("screen closed"); } }
    public static class MemoryInfo { public long availMem; public boolean lowMemory; public long totalMem; }
    public static class RunningAppProcessInfo { public static final int IMPORTANCE_FOREGROUND = 100; public int importance; }
    public static boolean isInFront;
    public static void getMyMemoryState(RunningAppProcessInfo app) { app.importance = isInFront ? 100 : 125; }
    public java.util.List<AppTask> getAppTasks() { return java.util.List.of(new AppTask()); }
    public void getMemoryInfo(MemoryInfo memory) {}
    public boolean isLowRamDevice() { return false; }
  }`,
  'android.app.KeyguardManager': `class KeyguardManager {
    public static class KeyguardDismissCallback {}
    public boolean isKeyguardLocked() { return false; }
    public boolean isKeyguardSecure() { return true; }
    public void requestDismissKeyguard(Activity activity, KeyguardDismissCallback callback) { System.out.println("PIN requested"); }
  }`,
  'android.app.Notification': 'class Notification { public boolean isOngoing; }',
  'android.app.PendingIntent': `class PendingIntent {
    public static final int FLAG_IMMUTABLE = 1;
    public static PendingIntent getActivity(android.content.Context c, int code, android.content.Intent i, int flags) { return null; }
  }`,
  'android.content.BroadcastReceiver':
    'abstract class BroadcastReceiver { public abstract void onReceive(Context context, Intent intent); }',
  'android.content.ComponentName': 'class ComponentName { public ComponentName(Context context, Class<?> target) {} }',
  'android.content.Context': `class Context {
    public android.content.pm.PackageManager getPackageManager() { return new android.content.pm.PackageManager(); }
    public String getPackageName() { return "app"; }
    public <T> T getSystemService(Class<T> type) {
      try { return type.getConstructor().newInstance(); } catch (ReflectiveOperationException error) { throw new AssertionError(error); }
    }
    public void startActivity(Intent intent) { System.out.println("screen opened"); }
    public static boolean refusesServices;
    public ComponentName startService(Intent intent) {
      if (refusesServices) throw new IllegalStateException();
      return null;
    }
    public boolean stopService(Intent intent) { return false; }
  }`,
  'android.content.Intent': `class Intent {
    public static final int FLAG_ACTIVITY_CLEAR_TASK = 2;
    public static final int FLAG_ACTIVITY_NEW_TASK = 1;
    public Intent() {}
    public Intent(Context context, Class<?> target) {}
    public Intent(String action, android.net.Uri data) {}
    public Intent addFlags(int flags) { return this; }
    public ComponentName resolveActivity(android.content.pm.PackageManager packages) { return null; }
  }`,
  'android.content.pm.PackageManager': `class PackageManager {
    public static final int COMPONENT_ENABLED_STATE_DISABLED = 2;
    public static final int COMPONENT_ENABLED_STATE_ENABLED = 1;
    public static final int DONT_KILL_APP = 1;
    public String getInstallerPackageName(String name) { return null; }
    public android.content.Intent getLaunchIntentForPackage(String name) { return new android.content.Intent(); }
    public void setComponentEnabledSetting(android.content.ComponentName component, int state, int flags) {
      System.out.println("starter " + state);
    }
  }`,
  'android.media.AudioManager': `class AudioManager {
    public int getStreamMaxVolume(int stream) { return 1; }
    public int getStreamVolume(int stream) { return 1; }
  }`,
  'android.net.Uri': 'class Uri { public static Uri parse(String text) { return null; } }',
  'android.os.Build': `class Build {
    public static class VERSION { public static final int SDK_INT = 36; }
    public static class VERSION_CODES { public static final int O_MR1 = 27; }
  }`,
  'android.os.Debug': 'class Debug { public static long getPss() { return 0; } }',
  'android.os.Handler': `class Handler {
    private static java.util.List<Runnable> waiting = new java.util.ArrayList<>();
    public static void goOff() {
      java.util.List<Runnable> due = waiting;
      waiting = new java.util.ArrayList<>();
      due.forEach(Runnable::run);
    }
    public Handler(Looper looper) {}
    public boolean postDelayed(Runnable callback, long delay) { return waiting.add(callback); }
    public void removeCallbacks(Runnable callback) {}
    public void removeCallbacksAndMessages(Object token) {}
  }`,
  'android.os.Looper': 'class Looper { public static Looper getMainLooper() { return null; } }',
  'android.os.PowerManager':
    'class PowerManager { public static boolean isOn; public boolean isInteractive() { return isOn; } }',
  'android.provider.Settings': `class Settings {
    public static final String ACTION_MANAGE_OVERLAY_PERMISSION = "";
    public static boolean canDrawOverlays(android.content.Context context) { return true; }
  }`,
  'android.view.Choreographer': `class Choreographer {
    public interface FrameCallback { void doFrame(long nanoseconds); }
    private static FrameCallback next;
    public static void draw() { next.doFrame(0); }
    public static Choreographer getInstance() { return new Choreographer(); }
    public void postFrameCallback(FrameCallback callback) { next = callback; }
    public void removeFrameCallback(FrameCallback callback) {}
  }`,
  'androidx.core.app.NotificationChannelCompat': `class NotificationChannelCompat {
    public static class Builder {
      public Builder(String id, int importance) {}
      public Builder setName(CharSequence name) { return this; }
      public NotificationChannelCompat build() { return null; }
    }
  }`,
  'androidx.core.app.NotificationCompat': `class NotificationCompat {
    public static final int VISIBILITY_PUBLIC = 1;
    public static class Builder {
      private final android.app.Notification notification = new android.app.Notification();
      public Builder(android.content.Context context, String channel) {}
      public Builder setContentTitle(CharSequence title) { return this; }
      public Builder setContentText(CharSequence text) { return this; }
      public Builder setSmallIcon(int icon) { return this; }
      public Builder setVisibility(int visibility) { return this; }
      public Builder setContentIntent(android.app.PendingIntent intent) { return this; }
      public Builder setOngoing(boolean ongoing) { notification.isOngoing = ongoing; return this; }
      public android.app.Notification build() { return notification; }
    }
  }`,
  'androidx.core.app.NotificationManagerCompat': `class NotificationManagerCompat {
    public static final int IMPORTANCE_LOW = 2;
    public static NotificationManagerCompat from(android.content.Context c) { return new NotificationManagerCompat(); }
    public void createNotificationChannel(NotificationChannelCompat channel) {}
  }`,
  'androidx.core.os.HandlerCompat':
    'class HandlerCompat { public static android.os.Handler createAsync(android.os.Looper looper) { return new android.os.Handler(looper); } }',
  'androidx.core.content.ContextCompat': `class ContextCompat {
    public static void startForegroundService(android.content.Context context, android.content.Intent intent) {
      System.out.println("started after a restart");
    }
  }`,
  'com.facebook.react.HeadlessJsTaskService': `class HeadlessJsTaskService extends android.content.Context {
    public static final int START_STICKY = 1;
    public com.facebook.react.bridge.ReactContext loaded;
    public final ReactHost host = new ReactHost();
    public void onCreate() {}
    public void onDestroy() {}
    public int onStartCommand(android.content.Intent intent, int flags, int startId) { return 3; }
    protected final com.facebook.react.bridge.ReactContext getReactContext() { return loaded; }
    protected ReactHost getReactHost() { return host; }
    public final void startForeground(int id, android.app.Notification notification) {
      System.out.println((notification.isOngoing ? "ongoing " : "") + "notification " + id);
    }
    protected final void startTask(com.facebook.react.jstasks.HeadlessJsTaskConfig task) { System.out.println(task.text); }
    public void onHeadlessJsTaskFinish(int task) { System.out.println("service ended"); }
  }`,
  'com.facebook.react.ReactHost': `class ReactHost {
    public com.facebook.react.common.LifecycleState state;
    public com.facebook.react.common.LifecycleState getLifecycleState() { return state; }
    public void onHostPause() {
      System.out.println("paused");
      state = null;
    }
  }`,
  'com.facebook.react.ReactPackage': `interface ReactPackage {
    java.util.List<com.facebook.react.bridge.NativeModule> createNativeModules(com.facebook.react.bridge.ReactApplicationContext c);
    java.util.List<com.facebook.react.uimanager.ViewManager> createViewManagers(com.facebook.react.bridge.ReactApplicationContext c);
  }`,
  'com.facebook.react.bridge.Arguments':
    'class Arguments { public static WritableMap createMap() { return new WritableMap(); } }',
  'com.facebook.react.bridge.NativeModule': 'interface NativeModule { String getName(); }',
  'com.facebook.react.bridge.ReactApplicationContext': 'class ReactApplicationContext extends ReactContext {}',
  'com.facebook.react.bridge.ReactContext': `class ReactContext extends android.content.Context {
    public android.app.Activity getCurrentActivity() { return new android.app.Activity(); }
    public boolean isReady = true;
    public boolean hasActiveReactInstance() { return isReady; }
  }`,
  'com.facebook.react.bridge.ReactContextBaseJavaModule': `abstract class ReactContextBaseJavaModule implements NativeModule {
    public ReactContextBaseJavaModule(ReactApplicationContext context) {}
    public void invalidate() {}
  }`,
  'com.facebook.react.bridge.ReactMethod':
    '@interface ReactMethod { boolean isBlockingSynchronousMethod() default false; }',
  'com.facebook.react.bridge.UiThreadUtil': `class UiThreadUtil {
    public static boolean runOnUiThread(Runnable callback) { return runOnUiThread(callback, 0); }
    public static boolean runOnUiThread(Runnable callback, long delay) { return new android.os.Handler(null).postDelayed(callback, delay); }
  }`,
  'com.facebook.react.bridge.WritableMap': `class WritableMap {
    private String text = "";
    public void putBoolean(String name, boolean value) { text += " " + name + "=" + value; }
    public void putInt(String name, int value) {}
    @Override public String toString() { return text; }
  }`,
  'com.facebook.react.common.LifecycleState': 'enum LifecycleState { RESUMED }',
  'com.facebook.react.internal.ChoreographerProvider': `interface ChoreographerProvider {
    interface Choreographer {
      void postFrameCallback(android.view.Choreographer.FrameCallback callback);
      void removeFrameCallback(android.view.Choreographer.FrameCallback callback);
    }
    Choreographer getChoreographer();
  }`,
  'com.facebook.react.jstasks.HeadlessJsTaskConfig': `class HeadlessJsTaskConfig {
    public final String text;
    public HeadlessJsTaskConfig(String name, com.facebook.react.bridge.WritableMap data, long timeout, boolean inFront) { text = name + data; }
  }`,
  'com.facebook.react.jstasks.HeadlessJsTaskContext': `class HeadlessJsTaskContext {
    private static final java.util.List<Integer> tasks = new java.util.ArrayList<>(java.util.List.of(1, 3));
    public static HeadlessJsTaskContext getInstance(com.facebook.react.bridge.ReactContext c) { return new HeadlessJsTaskContext(); }
    public boolean hasActiveTasks() { return !tasks.isEmpty(); }
    public boolean isTaskRunning(int task) { return tasks.contains(task); }
    public int startTask(HeadlessJsTaskConfig task) {
      System.out.println(task.text);
      tasks.add(1);
      return 1;
    }
    public void finishTask(int task) { if (tasks.remove((Integer) task)) System.out.println("task " + task + " ended"); }
  }`,
  'com.facebook.react.modules.core.ReactChoreographer': `class ReactChoreographer {
    public static com.facebook.react.internal.ChoreographerProvider provider;
    public static void initialize(com.facebook.react.internal.ChoreographerProvider given) { provider = given; }
  }`,
  'com.facebook.react.modules.network.OkHttpClientFactory':
    'interface OkHttpClientFactory { okhttp3.OkHttpClient createNewNetworkModuleClient(); }',
  'com.facebook.react.modules.network.OkHttpClientProvider': `class OkHttpClientProvider {
    public static okhttp3.OkHttpClient.Builder createClientBuilder() { return new okhttp3.OkHttpClient.Builder(); }
    public static void setOkHttpClientFactory(OkHttpClientFactory factory) { factory.createNewNetworkModuleClient(); }
  }`,
  'com.facebook.react.uimanager.ViewManager': 'class ViewManager {}',
  'okhttp3.OkHttpClient': `class OkHttpClient {
    public static class Builder {
      public Builder connectTimeout(long timeout, java.util.concurrent.TimeUnit unit) {
        System.out.println("connect within " + timeout + " " + unit);
        return this;
      }
      public Builder pingInterval(long interval, java.util.concurrent.TimeUnit unit) {
        System.out.println("ping every " + interval + " " + unit);
        return this;
      }
      public OkHttpClient build() { return null; }
    }
  }`,
  'food.tarv.partner.R': 'class R { public static class drawable { public static int notification_icon; } }',

  'food.tarv.partner.RunService': `class RunService {
    private static void check(String name) {
      System.out.println(name + ":");
      android.os.Handler.goOff();
    }
    public static void main(String[] args) {
      KeepAliveService.Module module = new KeepAliveService.Module(new com.facebook.react.bridge.ReactApplicationContext());
      module.start();
      new KeepAliveService.Starter().onReceive(new android.content.Context(), new android.content.Intent());
      KeepAliveService service = new KeepAliveService();
      service.onCreate();
      service.loaded = new com.facebook.react.bridge.ReactContext();
      service.loaded.isReady = false;
      System.out.println("started with " + service.onStartCommand(null, 0, 1));
      service.loaded.isReady = true;
      check("ready");
      service.onStartCommand(null, 0, 2);
      check("running");
      service.loaded = new com.facebook.react.bridge.ReactContext();
      service.host.state = com.facebook.react.common.LifecycleState.RESUMED;
      module.invalidate();
      service.onHeadlessJsTaskFinish(3);
      check("reloaded");
      service.loaded = null;
      check("unloaded");
      check("still unloaded in the background");
      android.app.ActivityManager.isInFront = true;
      service.host.state = com.facebook.react.common.LifecycleState.RESUMED;
      check("unloaded");
      check("still unloaded in front");
      module.stop();
      android.content.Context.refusesServices = true;
      module.start();
      module.start();
      check("refused twice");
    }
  }`,
  'food.tarv.partner.RunAlert': `class RunAlert {
    public static void main(String[] args) {
      ProviderNotifications alert = new ProviderNotifications(new com.facebook.react.bridge.ReactApplicationContext());
      android.app.ActivityManager.isInFront = true;
      alert.setAlerting(true);
      System.out.println("still dark:");
      android.os.Handler.goOff();
      alert.setAlerting(true);
      System.out.println("turned on:");
      android.os.PowerManager.isOn = true;
      android.os.Handler.goOff();
    }
  }`,
  'food.tarv.partner.RunFrames': `class RunFrames {
    public static void main(String[] args) {
      new AppPackage();
      var frames = com.facebook.react.modules.core.ReactChoreographer.provider.getChoreographer();
      frames.postFrameCallback(time -> System.out.println("timer"));
      android.os.Handler.goOff();
      android.view.Choreographer.draw();
      frames.postFrameCallback(time -> System.out.println("frame"));
      android.view.Choreographer.draw();
      android.os.Handler.goOff();
    }
  }`,
};
