import type { PrinterStatus } from '../../../sandbox/printers/Printers';
import type { EpsonModule, SunmiInnerModule } from '../../../src/platform/printers/contract';

export interface Service {
  startedAt: number;
  /** False between the request to start the service and its start. */
  hasRun: boolean;
  /** Android restarts a sticky service without repeating its original start. */
  isSticky: boolean;
}

/** Everything that survives the end of the app's process. */
export interface Disk {
  files: Map<string, string>;
  mmkv: Map<string, { lock: string; values: Map<string, string | number | boolean>; isTorn?: boolean }>;
  secure: Map<string, string>;
  /** Encryption keys that Android can no longer use, by the name of their keychain service. */
  brokenKeys: Set<string>;
  /** While Android can't look up a key, expo-secure-store deletes each secret that it is asked for (SecureStoreModule.kt). */
  isForgetful?: boolean;
  async: Map<string, string>;
  /** The service that keeps the app alive. Android restarts it after killing the app's process. */
  service?: Service;
  /** Name of the registered task that receives pushes. */
  pushTask?: string;
  /** What the server for updates offers, and what the app has fetched from it. */
  offeredUpdate?: 'update' | 'rollback';
  fetchedUpdate?: 'update' | 'rollback';
}

type KotlinType = 'String' | 'Int' | 'Double' | 'Boolean' | 'Map' | 'Bytes' | 'URI';

/** Helpers for the fakes of Expo's modules (expo.js). */
interface ExpoKit {
  SharedObject: new () => object;
  SharedRef: new () => { emit(event: string, body: object): void };
  /** Creates a function that checks its arguments. Those whose type has a question mark can be missing or null. */
  sync<Args extends unknown[], Answer>(
    name: string,
    types: (KotlinType | `${KotlinType}?`)[],
    work: (...args: Args) => Answer,
  ): (...args: Args) => Answer;
  async<Args extends unknown[], Answer>(
    name: string,
    types: (KotlinType | `${KotlinType}?`)[],
    work: (...args: Args) => Answer,
  ): (...args: Args) => Promise<Answer>;
  check(name: string, types: (KotlinType | `${KotlinType}?`)[], args: unknown[]): void;
  refuse(code: string, message: string): never;
}

/** The sandbox's printers, by the library that reaches them. */
export interface PrintersInReach {
  epson: EpsonModule;
  sunmi: SunmiInnerModule;
  readStatus(target: string): PrinterStatus;
}

/** The state and functions that the fake modules share. */
export interface Tablet {
  disk: Disk;
  expo: ExpoKit;
  /** The payloads of the crash reporter. */
  crashReports: object[];
  /** Messages of the native dialogs that were shown. */
  alerts: string[];
  players: {
    readonly isPlaying: boolean;
    readonly loop: boolean;
    fail(): void;
    hang(): void;
    pressMediaButton(button: 'play or pause' | 'stop'): void;
  }[];
  /** The app's notifications. */
  notifications: { title?: string; body?: string }[];
  gestures: Map<number, { name?: string; view?: number }>;
  appConfig: { plugins: (string | [name: string, options: { icon?: string }])[] };
  /** The configuration of the running update, if there is one. */
  updateConfig?: { name: string; slug: string };
  state: {
    isInBackground: boolean;
    /** Whether the JavaScript was reloaded, and the app hasn't moved since. */
    hasReloaded: boolean;
    hasScreen: boolean;
    /** Whether the app can be seen and used without unlocking the tablet. */
    isOnLockScreen: boolean;
    /** By the app, in megabytes. */
    memoryUsed: number;
  };
  /** The data of the notification that started the app when it was tapped. */
  tapped?: object;
  /** Whether staff have denied all permissions for good. */
  isRefused: boolean;
  /** Whether staff have allowed the app to draw over others. */
  canDrawOverlays: boolean;
  printers: PrintersInReach;
  /** Whether the build contains the library for Epson printers. */
  hasEpsonLibrary: boolean;
  /** The running headless tasks, which need no screen. */
  tasks: Set<number>;
  run(act: () => void): void;
  /** Reports an error that makes the test fail. */
  fault(text: string): void;
  /** Calls a function that JavaScript has registered for native code. */
  call(module: string, method: string, ...args: unknown[]): void;
  /** Connects the tablet to its network, or disconnects it. */
  connect(isConnected: boolean): void;
  /** Sends a device event to the app. */
  emit(event: string, body?: object): void;
  setTimer(act: () => void, ms: number, repeats: boolean): number;
  /** Ends React Native, with all pending timers. */
  stop(): void;
  expoModules: Record<string, { emit(event: string, body: object): void } | undefined>;
  /** Runs a function after the current JavaScript call. */
  later(act: () => void): void;
  /** Called when the app requests its restart. */
  reload(): void;
  /** To be called when paused timers may have to continue. */
  wake(): void;
  runService(isAfterNativeError?: boolean): void;
  /** Moves the app to the background or the foreground. */
  move(isInBackground: boolean): void;
  /** Brings the app to the front, and creates its screen if there is none. */
  open(): void;
  push(data: object, isUrgent: boolean): void;
  /** For a few seconds after an urgent push, the app may start a service from the background. */
  hasUrgentPush?: boolean;
}
