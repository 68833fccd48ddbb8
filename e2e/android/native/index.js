// The fake native side of the tablet. It runs in the same realm as the app's bundle; `outside` holds what Node provides.
import { animated } from './animated.js';
import { audio } from './audio';
import { bugsnag } from './bugsnag';
import { deviceFacts } from './deviceFacts.js';
import { expoCore, installExpo } from './expo.js';
import { fileSystem } from './fileSystem.js';
import { gestureHandler } from './gestureHandler';
import { keepAlive } from './keepAlive';
import { createLayout } from './layout.js';
import { netInfo } from './netInfo';
import { network } from './network.js';
import { notifications } from './notifications';
import { ownModules } from './ownModules';
import { permissions } from './permissions.js';
import { printers } from './printers';
import { reactNative } from './reactNative.js';
import { installRuntime } from './runtime.js';
import { sentry } from './sentry';
import { installShadowTree } from './shadowTree.js';
import { storage } from './storage';
import { installModules } from './strictModules.js';
import { tasks } from './tasks';
import { updates } from './updates';
import { views } from './views.js';
import { worklets } from './worklets.js';

/** Each returns native modules of React Native (`modules`), of Expo (`expoModules`), or both. */
const SCRIPTED = [
  reactNative,
  expoCore,
  deviceFacts,
  permissions,
  animated,
  views,
  gestureHandler,
  worklets,
  storage,
  tasks,
  fileSystem,
  netInfo,
  network,
  audio,
  notifications,
  updates,
  keepAlive,
  ownModules,
  printers,
  bugsnag,
  sentry,
];

/** Modules that the app looks for, but can do without. Looking for any other missing module makes the test fail. */
const ABSENT = [
  // Modules of the app that don't exist yet.
  'BlobRegistry',
  'ExitApp',
  'LaunchArguments',
  'NativeCrashes',
  'RestartApp',
  'SunmiExternalPrinter',
  // From the optional library for Epson printers.
  'EscPosPrinter',
  'EscPosPrinterDiscovery',
  // For development, other platforms and earlier versions.
  'AccessibilityManager',
  'EXDevLauncher',
  'ExpoGo',
  'FrameRateLogger',
  'KeyboardObserver',
  'LinkingManager',
  'ModalManager',
  'NativeModulesProxy',
  'NativeUnimoduleProxy',
  'PlatformLocalStorage',
  'RNC_AsyncSQLiteDBStorage',
  'RNEdgeToEdge',
  // For features that the tests don't use.
  'FileReaderModule',
];

/** Creates the tablet. It has to run before the app's bundle. */
export const boot = async (outside) => {
  const tablet = {
    ...outside,
    players: [],
    notifications: [],
    crashReports: [],
    alerts: [],
    gestures: new Map(),
    onMount: {},
  };
  installRuntime(tablet);
  installShadowTree(tablet);
  tablet.layout = await createLayout(tablet);
  installExpo(tablet);
  const scripts = SCRIPTED.map((script) => script(tablet));
  for (const { expoModules } of scripts) delete expoModules?.[tablet.missingModule];
  installModules(tablet, scripts, [...ABSENT, tablet.missingModule]);
  // Hermes has none of these.
  for (const name of ['WebAssembly', 'SharedArrayBuffer', 'Atomics', 'console']) delete globalThis[name];
  return tablet;
};
