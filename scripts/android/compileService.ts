import { spawnSync } from 'node:child_process';
import { mkdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const FOLDER = '.cache/android-service';
const SERVICE = 'scripts/android/KeepAliveService.java';

/** Stubs of the Android and React Native classes that the service uses, and a program that starts it as Android does. */
const STUBS = {
  'android.app.Notification': 'class Notification { public boolean isOngoing; }',
  'android.app.PendingIntent': `class PendingIntent {
    public static final int FLAG_IMMUTABLE = 1;
    public static PendingIntent getActivity(android.content.Context c, int code, android.content.Intent i, int flags) { return null; }
  }`,
  'android.content.Context': `class Context {
    public android.content.pm.PackageManager getPackageManager() { return new android.content.pm.PackageManager(); }
    public String getPackageName() { return "app"; }
    public ComponentName startService(Intent intent) { return null; }
    public boolean stopService(Intent intent) { return false; }
  }`,
  'android.content.ComponentName': 'class ComponentName {}',
  'android.content.Intent': 'class Intent { public Intent() {} public Intent(Context context, Class<?> target) {} }',
  'android.content.pm.PackageManager': `class PackageManager {
    public android.content.Intent getLaunchIntentForPackage(String name) { return new android.content.Intent(); }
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
  'com.facebook.react.HeadlessJsTaskService': `class HeadlessJsTaskService extends android.content.Context {
    public static final int START_STICKY = 1;
    public int onStartCommand(android.content.Intent intent, int flags, int startId) { return 3; }
    public final void startForeground(int id, android.app.Notification notification) {
      System.out.println((notification.isOngoing ? "ongoing " : "") + "notification " + id);
    }
    protected final void startTask(com.facebook.react.jstasks.HeadlessJsTaskConfig task) { System.out.println("task " + task.name); }
  }`,
  'com.facebook.react.ReactPackage': `interface ReactPackage {
    java.util.List<com.facebook.react.bridge.NativeModule> createNativeModules(com.facebook.react.bridge.ReactApplicationContext c);
    java.util.List<com.facebook.react.uimanager.ViewManager> createViewManagers(com.facebook.react.bridge.ReactApplicationContext c);
  }`,
  'com.facebook.react.bridge.Arguments': 'class Arguments { public static WritableMap createMap() { return null; } }',
  'com.facebook.react.bridge.NativeModule': 'interface NativeModule { String getName(); }',
  'com.facebook.react.bridge.ReactApplicationContext':
    'class ReactApplicationContext extends android.content.Context {}',
  'com.facebook.react.bridge.ReactContextBaseJavaModule': `abstract class ReactContextBaseJavaModule implements NativeModule {
    public ReactContextBaseJavaModule(ReactApplicationContext context) {}
  }`,
  'com.facebook.react.bridge.ReactMethod':
    '@interface ReactMethod { boolean isBlockingSynchronousMethod() default false; }',
  'com.facebook.react.bridge.WritableMap': 'interface WritableMap {}',
  'com.facebook.react.jstasks.HeadlessJsTaskConfig': `class HeadlessJsTaskConfig {
    public final String name;
    public HeadlessJsTaskConfig(String name, com.facebook.react.bridge.WritableMap data, long timeout, boolean inFront) { this.name = name; }
  }`,
  'com.facebook.react.uimanager.ViewManager': 'class ViewManager {}',
  'food.tarv.partner.R': 'class R { public static class drawable { public static int notification_icon; } }',
  'food.tarv.partner.Restart': `class Restart {
    public static void main(String[] args) { System.out.println(new KeepAliveService().onStartCommand(null, 0, 1)); }
  }`,
};

const writeStub = ([name, source]: [string, string]) => {
  const path = join(FOLDER, `${name.replaceAll('.', '/')}.java`);
  mkdirSync(join(path, '..'), { recursive: true });
  writeFileSync(path, `package ${name.slice(0, name.lastIndexOf('.'))};\npublic ${source}\n`);
  return path;
};

/** Only machines that build the Android app need a Java compiler. */
export const hasCompiler = () => spawnSync('javac', ['-version']).status === 0;

/** Compiles the service against the stubs and restarts it. Returns what the service did, or the compiler's errors. */
export const restartService = () => {
  rmSync(FOLDER, { recursive: true, force: true });
  const stubs = Object.entries(STUBS).map(writeStub);
  const run = (tool: string, args: string[]) => spawnSync(tool, args, { encoding: 'utf8' });
  const compiled = run('javac', ['--release', '11', '-Xlint:all', '-d', FOLDER, SERVICE, ...stubs]);
  return compiled.stderr || run('java', ['-cp', FOLDER, 'food.tarv.partner.Restart']).stdout;
};
