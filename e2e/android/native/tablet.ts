import type { PrinterStatus } from '../../../sandbox/printers/Printers';
import type { EpsonModule, SunmiInnerModule } from '../../../src/platform/printers/contract';

export interface Service {
  startedAt: number;
  /** It may have been started only a moment ago. */
  hasRun: boolean;
  /** It asks Android for a plain new start, and not for its old one again. */
  isSticky: boolean;
}

/** What lies on the tablet when no app runs. */
export interface Disk {
  files: Map<string, string>;
  mmkv: Map<string, { lock: string; values: Map<string, string | number | boolean> }>;
  secure: Map<string, string>;
  /** Keys of Android's own that it holds but can't use, by the name of their service. */
  brokenKeys: Set<string>;
  async: Map<string, string>;
  /** The service that keeps the app alive. Android brings it back when it ended the app's process. */
  service?: Service;
  /** The task that takes pushes. */
  pushTask?: string;
}

type KotlinType = 'String' | 'Int' | 'Double' | 'Boolean' | 'Map' | 'Bytes' | 'URI';

/** What Expo's modules are made with (expo.js). */
interface ExpoKit {
  SharedObject: new () => object;
  SharedRef: new () => { emit(event: string, body: object): void };
  /** A function that checks its arguments; a type with a question mark may be missing or null. */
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

/** The sandbox's printers, by what they stand for. */
export interface PrintersInReach {
  epson: EpsonModule;
  sunmi: SunmiInnerModule;
  readStatus(target: string): PrinterStatus;
}

/** What a scripted part is given. */
export interface Tablet {
  disk: Disk;
  expo: ExpoKit;
  /** What the crash reporter was given. */
  crashReports: object[];
  /** Titles of Android's own dialogs. */
  alerts: string[];
  /** Every player that the app made. */
  players: { readonly isPlaying: boolean; breakDown(): void }[];
  /** What the app shows in the status bar. */
  notices: { title?: string; body?: string }[];
  gestures: Map<number, { name?: string; view?: number }>;
  appConfig: { plugins: (string | [name: string, options: { icon?: string }])[] };
  /** That of the update that runs, if one does. */
  updateConfig?: { name: string; slug: string };
  state: { isInBackground: boolean; hasScreen: boolean };
  /** The data of the notice whose tap started the app. */
  tapped?: object;
  /** Staff refused every permission for good. */
  isRefused: boolean;
  printers: PrintersInReach;
  /** The build holds the library for Epson printers. */
  hasEpsonLibrary: boolean;
  /** Work of the app that needs no screen. */
  tasks: Set<number>;
  run(act: () => void): void;
  /** Notes what no tablet would have done. */
  fault(text: string): void;
  /** Calls a function that the scripts offer to the native side. */
  call(module: string, method: string, ...args: unknown[]): void;
  /** The tablet finds or loses its network. */
  connect(isConnected: boolean): void;
  /** Tells the app of something that happened on the device. */
  emit(event: string, body?: object): void;
  setTimer(act: () => void, ms: number, repeats: boolean): number;
  /** React Native goes, with all that its scripts had under way. */
  stop(): void;
  expoModules: Record<string, { emit(event: string, body: object): void } | undefined>;
  /** Does something once the running script has ended. */
  later(act: () => void): void;
  /** The app asks to be started anew. */
  reload(): void;
  /** Looks again whether timers may go off. */
  wake(): void;
  runService(): void;
  /** Brings the data of a push. */
  push(data: object): void;
}
