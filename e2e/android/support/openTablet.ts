import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import vm from 'node:vm';
import completeAppConfig from '../../../app.config';
import { expo } from '../../../app.json';
import type { Sandbox } from '../../../sandbox/startSandbox';
import { openPrintServer } from '../../../src/platform/printers/openPrintServer';
import { createSoftwareEpson } from '../../../src/platform/printers/softwareEpson';
import { createSoftwareSunmiInner } from '../../../src/platform/printers/softwareSunmi';
import type { Disk, PrintersInReach, Tablet as Scripted } from '../native/tablet';
import { createClock } from './clock';
import { watchRejections } from './watchRejections';

/** Connects the fake printer libraries to the sandbox's printers. */
const reachPrinters = ({ url, operator }: Pick<Sandbox, 'url' | 'operator'>): PrintersInReach => {
  const server = openPrintServer(url);
  return {
    epson: createSoftwareEpson(server),
    sunmi: createSoftwareSunmiInner(server),
    readStatus: (target) => operator.readPrinters().find((one) => one.target === target)?.status ?? 'off',
  };
};

/** Created by scripts/lib/androidRun.mjs. */
const BUILT = '.cache/android-run';

export const findBundle = () => {
  const { fileMetadata } = JSON.parse(readFileSync(join(BUILT, 'app/metadata.json'), 'utf8'));
  return join(BUILT, 'app', fileMetadata.android.bundle);
};

/** Timers run on frames. Like a Samsung tablet, this one withholds those of the screen from apps in the background. */
const HAS_OWN_FRAMES = readFileSync('scripts/android/AppPackage.java', 'utf8').includes(
  'initialize(SteadyFrames::new)',
);

/** Height of the status bar, which covers the top of the app's window. */
export const STATUS_BAR = 24;

/** A node of the shadow tree. */
export interface View {
  tag: number;
  viewName: string;
  props: { testID?: string; nativeID?: string; newSource?: { uri?: string } };
  children: View[];
}

export const createDisk = (): Disk => ({
  files: new Map(),
  mmkv: new Map(),
  secure: new Map(),
  brokenKeys: new Set(),
  async: new Map(),
});

/** The functions of the fake native side (../native/index.js) that tests use. */
interface NativeSide extends Pick<Scripted, 'players' | 'notifications' | 'gestures' | 'crashReports' | 'alerts'> {
  getScreen(): View[];
  findNode(test: (view: View) => boolean): View | undefined;
  textOf(view: View): string;
  rectOf(view: View): { x: number; y: number; width: number; height: number };
  connect(isConnected: boolean): void;
  countResponsesInMemory(): number;
  reportRejection(reason: unknown): void;
  emit(event: string, body?: object): void;
  sendEvent(view: View, type: string, payload: object, priority?: number): void;
  move(isInBackground: boolean): void;
  runService(isAfterNativeError?: boolean): void;
  push(data: object, isUrgent: boolean): void;
}

interface AppRealm {
  RN$AppRegistry: { runApplication(name: string, options: object): void };
  RN$stopSurface(rootTag: number): void;
  ErrorUtils: { reportFatalError(error: Error): void };
}

export interface Tablet extends NativeSide {
  /** Uses of native modules that would fail on a real tablet, and uncaught errors. Tests expect none. */
  faults: string[];
  state: {
    isReady: boolean;
    hasFatal: boolean;
    isRestarting: boolean;
    isInBackground: boolean;
    hasScreen: boolean;
    isUpright: boolean;
    isOnLockScreen: boolean;
    memoryUsed: number;
  };
  run(act: () => void): void;
  now(): number;
  /** Fast-forwards the clock, and runs all timers that are due by then. */
  skip(ms: number): void;
  /** Causes a fatal error, after which the app restarts itself. */
  crash(): void;
  /** Causes an unhandled promise rejection in the app. */
  reject(message: string): void;
  /** Brings the app to the front, and creates its screen if there is none. */
  open(): void;
  /** Removes the app's screen, like a swipe in the list of recent apps. */
  swipeAway(): void;
  /** Ends the app's process. */
  stop(): void;
}

export interface Start {
  isInBackground: boolean;
  /** False when Android restarts only the service. */
  hasScreen: boolean;
  /** True when the process has kept running, and only its JavaScript is loaded again. */
  isReloaded: boolean;
  /** The data of a push that starts the app. */
  push?: object;
  isPushUrgent: boolean;
  languageTag: string;
  /** The data of a notification that starts the app when it is tapped. */
  tapped?: object;
  /** Whether staff have denied all permissions for good. */
  isRefused: boolean;
  /** Whether staff have allowed the app to draw over others. */
  canDrawOverlays: boolean;
  /** Whether the build has their API keys. */
  hasCrashReporters: boolean;
  hasEpsonLibrary: boolean;
  /** Runs an update of the app that was published without an `.env` file. */
  hasUpdate: boolean;
  /** A module of Expo that the update needs, but the installed app lacks. */
  missingModule?: string;
}

const readAppConfig = (environment: Record<string, string>) => {
  Object.assign(process.env, environment);
  return completeAppConfig({ config: expo });
};

const readInstalledConfig = (sandbox: Sandbox, hasCrashReporters: boolean) => {
  const { protocol, host } = new URL(sandbox.url);
  return readAppConfig({
    API_URL_SCHEME: protocol.replace(':', ''),
    API_URL_SUFFIX: host,
    BUGSNAG_API_KEY: hasCrashReporters ? 'key' : '',
    SENTRY_SAAS_DSN: hasCrashReporters ? 'https://key@sentry.example/1' : '',
  });
};

/** Starts the app's Android bundle in its own JavaScript realm. */
export const openTablet = async (
  size: { width: number; height: number },
  sandbox: Sandbox,
  disk: Disk,
  skipped: number,
  {
    isInBackground,
    hasScreen,
    isReloaded,
    push,
    isPushUrgent,
    languageTag,
    hasCrashReporters,
    hasUpdate,
    ...given
  }: Start,
): Promise<Tablet> => {
  const faults: string[] = [];
  const state = {
    isReady: false,
    hasFatal: false,
    isRestarting: false,
    isInBackground,
    hasScreen,
    isUpright: false,
    isOnLockScreen: false,
    memoryUsed: 200,
    /** After a reload, React Native behaves as if the app was in the foreground, until it moves (ReactHostImpl.kt). */
    hasReloaded: isReloaded,
  };
  const tasks = new Set<number>();
  const areTimersPaused = () => !HAS_OWN_FRAMES || (!state.hasReloaded && tasks.size === 0);
  const clock = createClock(skipped, () => state.isInBackground && areTimersPaused());
  const crash = new Error('any fatal error');
  const realm = vm.createContext({});
  const app = realm as AppRealm;
  const fail = (error: unknown) => {
    if (state.isReady) app.ErrorUtils.reportFatalError(error as Error);
    else faults.push(`while loading: ${error instanceof Error ? error.stack : error}`);
  };
  const run = (act: () => void) => {
    try {
      return act();
    } catch (error) {
      return fail(error);
    }
  };
  const evaluate = (file: string) => new vm.Script(readFileSync(file, 'utf8'), { filename: file }).runInContext(realm);
  const outside = {
    device: { ...size, languageTag, statusBar: STATUS_BAR, scale: 1.5, apiLevel: 34 },
    updateConfig: hasUpdate ? readAppConfig({ API_URL_SCHEME: '', API_URL_SUFFIX: '' }) : undefined,
    appConfig: readInstalledConfig(sandbox, hasCrashReporters),
    ...given,
    printers: reachPrinters(sandbox),
    disk,
    state,
    tasks,
    run,
    fault: (text: string) => void faults.push(text),
    isExpected: (error: unknown) => error === crash,
    open: () => open(),
    log: () => {},
    node: { Buffer, fetch, AbortController, crypto: globalThis.crypto, Uint8Array, atob, btoa },
    ...clock,
  };
  evaluate(join(BUILT, 'native.js'));
  const native: NativeSide = await (realm as { tablet: { boot(given: object): Promise<NativeSide> } }).tablet.boot(
    outside,
  );
  watchRejections(realm, (reason) => {
    faults.push(`unhandled: ${reason}`);
    native.reportRejection(reason);
  });
  run(() => evaluate(findBundle()));
  state.isReady = true;
  const show = () => {
    // A new screen has no lock of its orientation yet.
    Object.assign(state, { hasScreen: true, isUpright: false });
    run(() => app.RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true }));
  };
  const open = () => {
    if (!state.hasScreen) show();
    native.move(false);
  };
  if (hasScreen) show();
  else if (!isReloaded) native.runService();
  if (push) native.push(push, isPushUrgent);
  return {
    ...native,
    faults,
    state,
    run,
    open,
    swipeAway() {
      native.move(true);
      state.hasScreen = false;
      run(() => app.RN$stopSurface(1));
    },
    now: clock.now,
    skip: clock.skip,
    crash: () => run(() => app.ErrorUtils.reportFatalError(crash)),
    reject: (message) => void vm.runInContext(`Promise.reject(new Error('${message}'))`, realm),
    stop: clock.stop,
  };
};
