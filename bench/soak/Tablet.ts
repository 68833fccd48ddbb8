import type { App, AppWatcher } from './app/App';
import { makeDisk } from './app/Disk';
import type { StartApp } from './app/startApp';
import type { FakeClock } from './FakeClock';
import type { FakeNetwork } from './world/FakeNetwork';

const BOOT_MS = 5000;

interface Parts {
  clock: FakeClock;
  /** Each call loads new instances of the app's modules. */
  loadApp(): StartApp;
  createNetwork(): FakeNetwork;
  watcher: AppWatcher;
}

/** The simulated device. The app can be killed at any moment, and starts again with the data that it had saved. */
export class Tablet {
  app: App | null = null;
  /** How often the app was started. */
  runs = 0;
  private readonly disk = makeDisk();
  private network?: FakeNetwork;
  private isOnline = true;

  constructor(private readonly parts: Parts) {}

  async start(isHidden = false) {
    const network = this.parts.createNetwork();
    this.network = network;
    globalThis.fetch = network.fetch as typeof fetch;
    this.runs += 1;
    const app = await this.parts.loadApp()(this.disk, this.parts.watcher, isHidden);
    if (network === this.network) this.app = app;
  }

  /** Like a power cut: unsaved data is lost. */
  restart(isHidden: boolean) {
    // It is starting already. A second start would leave two apps at work.
    if (!this.network) return;
    this.app = null;
    this.network.disconnect();
    this.network = undefined;
    this.parts.clock.dropAppTimers();
    this.isOnline = true;
    this.parts.clock.after(BOOT_MS, () => void this.start(isHidden));
  }

  /** Informs the app when the device gets or loses its network. */
  setOnline(isOnline: boolean) {
    if (!this.app || isOnline === this.isOnline) return;
    this.isOnline = isOnline;
    this.app.setOnline(isOnline);
  }
}
