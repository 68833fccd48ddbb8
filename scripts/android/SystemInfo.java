package food.tarv.partner;

import android.app.ActivityManager;
import android.media.AudioManager;
import android.os.Debug;
import com.facebook.react.bridge.Arguments;
import com.facebook.react.bridge.ReactApplicationContext;
import com.facebook.react.bridge.ReactContextBaseJavaModule;
import com.facebook.react.bridge.ReactMethod;
import com.facebook.react.bridge.WritableMap;

/** Facts about the device that no library provides. */
public class SystemInfo extends ReactContextBaseJavaModule {
  private final ReactApplicationContext context;

  SystemInfo(ReactApplicationContext context) {
    super(context);
    this.context = context;
  }

  @Override
  public String getName() {
    return "SystemInfo";
  }

  /** The package that installed the app, such as the store's. Null if it was installed by hand. */
  @ReactMethod(isBlockingSynchronousMethod = true)
  public String getInstaller() {
    return context.getPackageManager().getInstallerPackageName(context.getPackageName());
  }

  /** The volume of one of AudioManager's streams, from 0 to 1. */
  @ReactMethod(isBlockingSynchronousMethod = true)
  public double getVolume(int stream) {
    AudioManager audio = context.getSystemService(AudioManager.class);
    return (double) audio.getStreamVolume(stream) / audio.getStreamMaxVolume(stream);
  }

  @ReactMethod(isBlockingSynchronousMethod = true)
  public boolean isMemoryLow() {
    return readMemory().lowMemory;
  }

  /** In megabytes. */
  @ReactMethod(isBlockingSynchronousMethod = true)
  public WritableMap getMemoryUsage() {
    ActivityManager.MemoryInfo memory = readMemory();
    WritableMap usage = Arguments.createMap();
    usage.putInt("appUsed", (int) (Debug.getPss() >> 10));
    usage.putInt("systemTotal", (int) (memory.totalMem >> 20));
    usage.putInt("systemFree", (int) (memory.availMem >> 20));
    usage.putInt("systemUsed", (int) ((memory.totalMem - memory.availMem) >> 20));
    return usage;
  }

  private ActivityManager.MemoryInfo readMemory() {
    ActivityManager.MemoryInfo memory = new ActivityManager.MemoryInfo();
    context.getSystemService(ActivityManager.class).getMemoryInfo(memory);
    return memory;
  }
}
