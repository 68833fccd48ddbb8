import type { App, AppWatcher } from './app/App';
import { makeDisk } from './app/Disk';
import type { StartApp } from './app/startApp';
import type { FakeClock } from './FakeClock';
import type { Line } from './world/Line';

const BOOT_MS = 5000;

interface Parts {
  clock: FakeClock;
  /** Each call gives modules that know of no earlier run. */
  loadApp(): StartApp;
  layLine(): Line;
  watcher: AppWatcher;
}

/** The device on the counter. The app may end on it at any moment, and starts again on what it had saved. */
export class Tablet {
  app: App | null = null;
  /** How often the app was started. */
  runs = 0;
  private readonly disk = makeDisk();
  private line?: Line;
  private isOnline = true;

  constructor(private readonly parts: Parts) {}

  async start(isHidden = false) {
    const line = this.parts.layLine();
    this.line = line;
    globalThis.fetch = line.fetch as typeof fetch;
    this.runs += 1;
    const app = await this.parts.loadApp()(this.disk, this.parts.watcher, isHidden);
    if (line === this.line) this.app = app;
  }

  /** As when somebody pulls the plug: what was not saved is lost. */
  restart(isHidden: boolean) {
    // It is starting already. A second start would leave two apps at work.
    if (!this.line) return;
    this.app = null;
    this.line.cut();
    this.line = undefined;
    this.parts.clock.dropAppTimers();
    this.isOnline = true;
    this.parts.clock.after(BOOT_MS, () => void this.start(isHidden));
  }

  /** Passes on what the device itself notices of its connection. */
  setOnline(isOnline: boolean) {
    if (!this.app || isOnline === this.isOnline) return;
    this.isOnline = isOnline;
    this.app.setOnline(isOnline);
  }
}
