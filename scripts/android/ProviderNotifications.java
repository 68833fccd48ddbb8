package food.tarv.partner;

import android.app.Activity;
import android.app.ActivityManager;
import android.app.KeyguardManager;
import android.content.Intent;
import android.net.Uri;
import android.os.Build;
import android.os.PowerManager;
import android.provider.Settings;
import com.facebook.react.bridge.ReactApplicationContext;
import com.facebook.react.bridge.ReactContextBaseJavaModule;
import com.facebook.react.bridge.ReactMethod;
import com.facebook.react.bridge.UiThreadUtil;

/**
 * Shows the app on the lock screen and over other apps while it rings for a new order. All methods are synchronous, so that
 * JavaScript can catch their exceptions. An exception in an asynchronous method would stop React Native.
 */
public class ProviderNotifications extends ReactContextBaseJavaModule {
  private static final int WAKE_UP_TIME_MS = 2000;

  private final ReactApplicationContext context;

  ProviderNotifications(ReactApplicationContext context) {
    super(context);
    this.context = context;
  }

  @Override
  public String getName() {
    return "ProviderNotifications";
  }

  /** Since Android 10, only apps with this permission can open their screen from the background. */
  @ReactMethod(isBlockingSynchronousMethod = true)
  public boolean canDrawOverlays() {
    return Settings.canDrawOverlays(context);
  }

  /** On devices with little memory, the page exists, but Android never grants the permission. */
  @ReactMethod(isBlockingSynchronousMethod = true)
  public boolean canOpenOverlaySettings() {
    boolean isLowOnMemory = context.getSystemService(ActivityManager.class).isLowRamDevice();
    return !isLowOnMemory && getOverlaySettings().resolveActivity(context.getPackageManager()) != null;
  }

  @ReactMethod(isBlockingSynchronousMethod = true)
  public boolean openOverlaySettings() {
    context.startActivity(getOverlaySettings());
    return true;
  }

  private Intent getOverlaySettings() {
    return new Intent(Settings.ACTION_MANAGE_OVERLAY_PERMISSION, Uri.parse("package:" + context.getPackageName()))
        .addFlags(Intent.FLAG_ACTIVITY_NEW_TASK);
  }

  /**
   * Turns the screen on and shows the alert on the lock screen, but only the alert: otherwise, anybody could use the app without
   * unlocking the device. If another app is in front, this one comes to the front.
   */
  @ReactMethod(isBlockingSynchronousMethod = true)
  public boolean setAlerting(boolean isAlerting) {
    KeyguardManager lock = context.getSystemService(KeyguardManager.class);
    PowerManager power = context.getSystemService(PowerManager.class);
    boolean isDark = !power.isInteractive();
    boolean isVisible = isAppVisible();
    Activity screen = context.getCurrentActivity();
    boolean canShow = screen != null && Build.VERSION.SDK_INT >= Build.VERSION_CODES.O_MR1;
    // Android only does this once after each start of the activity. Asking for it while the screen is on would use that up.
    if (canShow) screen.setTurnScreenOn(isAlerting && isDark);
    // After an alert on the lock screen, the activity is started again for the next order. Android allows that while it is visible.
    if (isAlerting ? !isVisible && canDrawOverlays() : isVisible && lock.isKeyguardLocked()) open();
    if (canShow) screen.setShowWhenLocked(isAlerting);
    // Unlocking the device always turns the screen on. With a PIN, Android asks for that, which covers the alert. So then this is only
    // done if the screen stays dark: some versions don't turn it on if nobody has unlocked the device since the last alert.
    if (canShow && isAlerting && !lock.isKeyguardSecure()) lock.requestDismissKeyguard(screen, null);
    else if (canShow && isAlerting) UiThreadUtil.runOnUiThread(() -> {
      if (!power.isInteractive()) lock.requestDismissKeyguard(screen, null);
    }, WAKE_UP_TIME_MS);
    return true;
  }

  static boolean isAppVisible() {
    ActivityManager.RunningAppProcessInfo app = new ActivityManager.RunningAppProcessInfo();
    ActivityManager.getMyMemoryState(app);
    return app.importance == ActivityManager.RunningAppProcessInfo.IMPORTANCE_FOREGROUND;
  }

  private void open() {
    context.startActivity(context.getPackageManager().getLaunchIntentForPackage(context.getPackageName()));
  }
}
