package food.tarv.partner;

import android.os.Handler;
import android.os.Looper;
import android.view.Choreographer;
import android.view.Choreographer.FrameCallback;
import androidx.core.os.HandlerCompat;
import com.facebook.react.internal.ChoreographerProvider;

/**
 * The frames on which React Native runs all JavaScript timers. While another app is in front, Samsung's Android withholds them,
 * and with them the polling for orders. Then a timer takes their place.
 */
class SteadyFrames implements ChoreographerProvider.Choreographer, FrameCallback, Runnable {
  private static final int LONGEST_WAIT_MS = 100;

  private final Choreographer screen = Choreographer.getInstance();
  /** Asynchronous: while a layout waits for a frame, all other messages of the main thread wait, too. */
  private final Handler timer = HandlerCompat.createAsync(Looper.getMainLooper());
  private FrameCallback next;

  /** React Native posts one callback at a time, from any thread. */
  @Override
  public synchronized void postFrameCallback(FrameCallback callback) {
    next = callback;
    screen.postFrameCallback(this);
    timer.postDelayed(this, LONGEST_WAIT_MS);
  }

  @Override
  public void removeFrameCallback(FrameCallback callback) {
    take();
  }

  private synchronized FrameCallback take() {
    FrameCallback callback = next;
    next = null;
    screen.removeFrameCallback(this);
    timer.removeCallbacks(this);
    return callback;
  }

  @Override
  public void run() {
    doFrame(System.nanoTime());
  }

  @Override
  public void doFrame(long nanoseconds) {
    FrameCallback callback = take();
    if (callback != null) callback.doFrame(nanoseconds);
  }
}
