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

/** The sandbox's printers, for the scripted libraries to print on. */
const reachPrinters = ({ url, operator }: Pick<Sandbox, 'url' | 'operator'>): PrintersInReach => {
  const server = openPrintServer(url);
  return {
    epson: createSoftwareEpson(server),
    sunmi: createSoftwareSunmiInner(server),
    readStatus: (target) => operator.readPrinters().find((one) => one.target === target)?.status ?? 'off',
  };
};

/** Made by scripts/lib/androidRun.mjs. */
const BUILT = '.cache/android-run';

const findBundle = () => {
  const { fileMetadata } = JSON.parse(readFileSync(join(BUILT, 'app/metadata.json'), 'utf8'));
  return join(BUILT, 'app', fileMetadata.android.bundle);
};

/** The app's window lies under it. */
export const STATUS_BAR = 24;

/** A view as the shadow tree has it. */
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

/** What the scripted native side (../native/index.js) offers to the run. */
interface NativeSide extends Pick<Scripted, 'players' | 'notices' | 'gestures' | 'crashReports' | 'alerts'> {
  getScreen(): View[];
  findNode(test: (view: View) => boolean): View | undefined;
  textOf(view: View): string;
  rectOf(view: View): { x: number; y: number; width: number; height: number };
  connect(isConnected: boolean): void;
  tellRejection(reason: unknown): void;
  emit(event: string, body?: object): void;
  sendEvent(view: View, type: string, payload: object, priority?: number): void;
  move(isInBackground: boolean): void;
  runService(): void;
  push(data: object): void;
}

interface AppRealm {
  RN$AppRegistry: { runApplication(name: string, options: object): void };
  RN$stopSurface(rootTag: number): void;
  ErrorUtils: { reportFatalError(error: Error): void };
}

export interface Tablet extends NativeSide {
  /** Whatever a tablet would not have done, and errors that nobody caught. */
  faults: string[];
  state: {
    isReady: boolean;
    hasFatal: boolean;
    isRestarting: boolean;
    isInBackground: boolean;
    hasScreen: boolean;
    isUpright: boolean;
  };
  run(act: () => void): void;
  now(): number;
  /** Everything that falls due in between happens at once. */
  skip(ms: number): void;
  /** An error that nobody foresaw: the app restarts by itself. */
  crash(): void;
  /** Something fails in the app, and nobody handles it. */
  reject(message: string): void;
  /** Opens the app's screen, which Android did without so far. */
  show(): void;
  /** Takes the screen away, as staff do from the list of open apps. */
  swipeAway(): void;
  /** Ends the app's process. */
  stop(): void;
}

export interface Start {
  isInBackground: boolean;
  /** Without one, Android only brings a service back … */
  hasScreen: boolean;
  /** … unless the app's process goes on, and has but loaded its scripts anew. */
  isReloaded: boolean;
  /** The data of a push that wakes the app. */
  push?: object;
  languageTag: string;
  /** The data of the notice whose tap starts the app. */
  tapped?: object;
  /** Staff refused every permission for good. */
  isRefused: boolean;
  /** The build was given their keys. */
  hasCrashReporters: boolean;
  hasEpsonLibrary: boolean;
  /** An update of the app runs. Who published it had no `.env`. */
  hasUpdate: boolean;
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

/** Starts the app as the Android bundle has it, in a realm of its own. */
export const openTablet = async (
  size: { width: number; height: number },
  sandbox: Sandbox,
  disk: Disk,
  skipped: number,
  { isInBackground, hasScreen, isReloaded, push, languageTag, hasCrashReporters, hasUpdate, ...given }: Start,
): Promise<Tablet> => {
  const faults: string[] = [];
  const state = { isReady: false, hasFatal: false, isRestarting: false, isInBackground, hasScreen, isUpright: false };
  const tasks = new Set<number>();
  const clock = createClock(skipped, () => state.isInBackground && tasks.size === 0);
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
    log: () => {},
    node: { Buffer, fetch, AbortController, crypto: globalThis.crypto, Uint8Array },
    ...clock,
  };
  evaluate(join(BUILT, 'native.js'));
  const native: NativeSide = await (realm as { tablet: { boot(given: object): Promise<NativeSide> } }).tablet.boot(
    outside,
  );
  watchRejections(realm, (reason) => {
    faults.push(`unhandled: ${reason}`);
    native.tellRejection(reason);
  });
  run(() => evaluate(findBundle()));
  state.isReady = true;
  const show = () => {
    // Nobody has turned this one yet, or kept it from turning.
    Object.assign(state, { hasScreen: true, isUpright: false });
    run(() => app.RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true }));
  };
  if (hasScreen) show();
  else if (!isReloaded) native.runService();
  if (push) native.push(push);
  return {
    ...native,
    faults,
    state,
    run,
    show() {
      show();
      native.move(false);
    },
    swipeAway() {
      native.move(true);
      run(() => app.RN$stopSurface(1));
    },
    now: clock.now,
    skip: clock.skip,
    crash: () => run(() => app.ErrorUtils.reportFatalError(crash)),
    reject: (message) => void vm.runInContext(`Promise.reject(new Error('${message}'))`, realm),
    stop: clock.stop,
  };
};
