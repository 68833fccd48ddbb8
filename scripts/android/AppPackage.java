package food.tarv.partner;

import com.facebook.react.ReactPackage;
import com.facebook.react.bridge.NativeModule;
import com.facebook.react.bridge.ReactApplicationContext;
import com.facebook.react.modules.core.ReactChoreographer;
import com.facebook.react.modules.network.OkHttpClientProvider;
import com.facebook.react.uimanager.ViewManager;
import java.util.Arrays;
import java.util.Collections;
import java.util.List;
import java.util.concurrent.TimeUnit;

/** The app's own native modules. */
public class AppPackage implements ReactPackage {
  /** For each address of a host. Without a limit, one that never responds would leave no time to try the next. */
  private static final int CONNECT_TIMEOUT_S = 5;
  /** With a shorter interval, a slow upload could delay the pings too much, and would fail. */
  private static final int PING_INTERVAL_S = 20;

  /** Runs before React Native starts. Afterwards, it would be too late for the frames. */
  public AppPackage() {
    ReactChoreographer.initialize(SteadyFrames::new);
    // All requests share one connection. Without pings, they would keep using a dead one for up to a quarter of an hour.
    OkHttpClientProvider.setOkHttpClientFactory(() ->
        OkHttpClientProvider.createClientBuilder()
            .connectTimeout(CONNECT_TIMEOUT_S, TimeUnit.SECONDS)
            .pingInterval(PING_INTERVAL_S, TimeUnit.SECONDS)
            .build());
  }

  @Override
  public List<NativeModule> createNativeModules(ReactApplicationContext context) {
    return Arrays.asList(
        new KeepAliveService.Module(context), new ProviderNotifications(context), new SystemInfo(context));
  }

  @Override
  public List<ViewManager> createViewManagers(ReactApplicationContext context) {
    return Collections.emptyList();
  }
}
